#pragma once
#include "app/config.h"
#include "foundation/prelude.h"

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
