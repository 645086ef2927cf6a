#pragma once
// Gives developers coins, gear, zones and more. ./play --dev cheats opens it at home.
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

class CheatPopup : public BasePopup {
public:
    Need<ButtonExplorer> unlockZoneButton, addEXPButton, addEnergyButton, addGemButton, addCoinButton,
        addMaterialButton, addGearButton, removeGearButton, openTestScene;
    Need<InputField> inputField; // the amount
    FIELDS(BasePopup, unlockZoneButton, addEXPButton, addEnergyButton, addGemButton, addCoinButton,
           addMaterialButton, addGearButton, removeGearButton, openTestScene, inputField)

    void OnCreate() override;

private:
    void UnlockZone();
    void AddGear();
    // Makes the button call `give` with the amount that was typed in.
    template <class F> void WithAmount(const Ref<ButtonExplorer>& button, F give);
    int indexGear_ = 0; // the rank of the gear that AddGear gives next
};

// When home opens for the first time, "--dev cheats" opens the CheatPopup, and "--dev scene=Test" the scene
// Test. Both also mark all lessons as finished in the save; "--dev skip-lessons" does only this.
class DeveloperStart : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;

private:
    Routine OpenAtHome();
};
