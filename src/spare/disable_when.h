#pragma once
// No template uses these yet: assets/data/PrimaryAds/PrimaryAdsConfig.json says which kinds of ad are shown.
#include "foundation/prelude.h"

// Switches that are fixed when the game is built.
struct Config {
    // Only DisableWhen and DisableButtonWhen read it. The ads are shown whatever it says.
    static constexpr bool IsAdsEnable = false;
};

// Says in which builds something is not wanted: those with ads, or those without.
class AdsSwitch : public Component {
public:
    bool adsEnable = false, adsDisable = false;
    FIELDS(Component, adsEnable, adsDisable)

protected:
    bool Unwanted() const { return Config::IsAdsEnable ? adsEnable : adsDisable; }
};

// Hides its object.
class DisableWhen : public AdsSwitch {
public:
    FIELDS(AdsSwitch)
    void OnEnable() override;
};

// Switches off the button on its object.
class DisableButtonWhen : public AdsSwitch {
public:
    FIELDS(AdsSwitch)
    void OnStart() override;
};
