#pragma once
// Hides objects or disables buttons, either in builds with ads or in builds without. Nothing in the game uses
// this file yet, because assets/data/PrimaryAds/PrimaryAdsConfig.json switches the ads on and off, not the
// build.
#include "foundation/prelude.h"

// Switches that are fixed when the game is built.
struct Config {
    // Only DisableWhen and DisableButtonWhen read it. It has no effect on the ads.
    static constexpr bool IsAdsEnable = false;
};

// Lets a designer choose in which builds something is disabled: in those with ads, or in those without.
class AdsSwitch : public Component {
public:
    bool adsEnable = false, adsDisable = false;
    FIELDS(Component, adsEnable, adsDisable)

protected:
    bool Unwanted() const { return Config::IsAdsEnable ? adsEnable : adsDisable; }
};

// Hides its object in the builds that the designer has chosen.
class DisableWhen : public AdsSwitch {
public:
    FIELDS(AdsSwitch)
    void OnEnable() override;
};

// Disables the button on its object in the builds that the designer has chosen.
class DisableButtonWhen : public AdsSwitch {
public:
    FIELDS(AdsSwitch)
    void OnStart() override;
};
