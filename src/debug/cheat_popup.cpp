/*
 * Lets a developer change the saved progress by buttons, and can open this popup or a scene at the
 * start. WithAmount wires a button so that the typed text is read at the click, checked by
 * WholeNumber and handed to that button's own action. DeveloperStart reads the options when it is
 * created and finishes the lessons at once, but leaves the opening to a routine that waits until
 * home can be used.
 */
#include "debug/cheat_popup.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "foundation/event_dispatcher.h"
#include "hangar/gear_inventory.h"
#include "runs/campaign/conqueror_data.h"
#include "ui/frames/layers.h"
#include "ui/widgets/notification_text.h"
#include <charconv>

COMPONENT(CheatPopup);
COMPONENT(DeveloperStart);

static std::optional<int> WholeNumber(std::string_view text) {
    // For an empty or blank text both searches find nothing: here the whole text is removed, and
    // in the next line npos + 1 is 0. The text stays empty and is then refused as a number.
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    text = text.substr(0, text.find_last_not_of(' ') + 1);
    // from_chars takes a minus but no plus, so one plus is removed. "+-5" keeps its plus and is
    // refused, as it would otherwise count as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must use up the whole text: "12a" stops at the "a" and gives nothing. A number
    // too large for an int sets the error.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

template <class F> void CheatPopup::WithAmount(const Ref<ButtonExplorer>& button, F give) {
    button->onClick.Add(this, [this, give] {
        if (inputField->Value().empty())
            return;
        if (std::optional<int> amount = WholeNumber(inputField->Value()))
            give(*amount);
        else
            NotificationText::Show("Vui lòng chèn đúng giá trị!", NotificationText::Error);
    });
}

void CheatPopup::OnCreate() {
    WithAmount(addEXPButton, [](int n) {
        LevelProgressData::Instance()->AddExp(n);
        // Sent after the change, so that listeners who read the value find the new one.
        EventDispatcher::Dispatch<EventKey::OnExpChange>();
    });
    WithAmount(addCoinButton, [](int n) {
        Inventory::Instance()->Add(1, n, "cheat");
        EventDispatcher::Dispatch<EventKey::OnCoinChange>();
    });
    WithAmount(addGemButton, [](int n) {
        Inventory::Instance()->Add(2, n, "cheat");
        EventDispatcher::Dispatch<EventKey::OnGemChange>();
    });
    WithAmount(addEnergyButton, [](int n) { Inventory::Instance()->Add(3, n, "cheat"); });
    WithAmount(addMaterialButton, [](int n) {
        for (int material = 900; material <= 904; ++material)
            Inventory::Instance()->Add(material, n, "cheat");
    });
    unlockZoneButton->onClick.Add(this, &CheatPopup::UnlockZone);
    addGearButton->onClick.Add(this, &CheatPopup::AddGear);
    removeGearButton->onClick.Add(this, [] { GearInventory::Instance()->RemoveAll(true); });
    openTestScene->onClick.Add(this, [] { Scenes::Load("Test"); });
}

void CheatPopup::UnlockZone() {
    bool done = ConquerorData::Instance()->SetNextUnlockZone();
    NotificationText::Show(Format("Unlock Zone {0}!", done ? "Successed" : "Failed"), NotificationText::Info);
}

// Removes all gear that isn't equipped. Then adds one piece of each kind, and four of each drone, which is
// enough to fuse them. Each further call adds the same gear with the next rank.
void CheatPopup::AddGear() {
    auto gear = GearInventory::Instance();
    gear->RemoveAll(true);
    // Adds 2001 to 2005, 2101 to 2105 and so on, 20 pieces in all.
    for (int kind : {2000, 2100, 2200, 2300})
        for (int i = 1; i <= 5; ++i)
            gear->Add(kind + i, indexGear_);
    for (int drone = 2401; drone <= 2404; ++drone)
        for (int i = 0; i < 4; ++i)
            gear->Add(drone, indexGear_);
    // After rank 4 it starts again at 0.
    indexGear_ = (indexGear_ + 1) % 5;
}

static const DeveloperOption skipLessons("skip-lessons"), cheats("cheats"), startScene("scene=Test");

void DeveloperStart::OnCreate() {
    const bool opens = cheats.Asked() || startScene.Asked();
    if (opens || skipLessons.Asked())
        NewTutorialSytemData::Instance()->FinishTutorials();
    if (opens)
        StartRoutine(OpenAtHome());
}

Routine DeveloperStart::OpenAtHome() {
    while (!PanelHUD::Initialized() || !Pointer::Enabled())
        co_await NextFrame();
    // If both options are given, the scene wins and the popup doesn't open.
    if (std::optional<std::string> scene = startScene.Asked())
        Scenes::Load(*scene);
    else
        PopupHUD::Instance()->Show<CheatPopup>();
}
