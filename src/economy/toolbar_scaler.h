#pragma once
#include "foundation/singleton.h"
#include "ui/widgets/button_base.h"

class LockbarNotify;

enum class ToolBarType { Shop, Gears, Conqueror, Ability, Infinity };

class ToolBarItem : public Component {
public:
    std::string panel; // the class of the screen that the tab opens
    Need<ButtonBase> button;
    Need<Image> icon, badge;
    Need<Text> name;
    Need<Object> lockTab;
    FIELDS(Component, panel, button, icon, badge, name, lockTab)

    void Check() const override;
    void SetLockTab(bool locked);
    void Select(bool selected, float diffHigh); // `diffHigh`: how far a selected icon rises
};

// The bar at the bottom of home. It switches between the five main screens. Three of them are locked until
// the account has reached a certain level.
class ToolbarScaler : public SingletonBind<ToolbarScaler> {
public:
    std::vector<Ref<ToolBarItem>> items; // in the order of ToolBarType
    float diffHigh = 36;
    Need<Object> frameSelect; // the highlight behind the selected tab
    Need<LockbarNotify> lockBar;
    FIELDS(SingletonBind<ToolbarScaler>, items, diffHigh, frameSelect, lockBar)

    // Opens a tab's screen and closes all other panels. If the tab is locked, it only shows which level
    // unlocks it. Always switch tabs with this function.
    void ShowPanel(ToolBarType tab);
    const ToolBarItem& OpenTab() const { return *items[size_t(cType_)]; }
    static bool IsLocked(ToolBarType tab);
    // Shows or hides the bar. Screens that cover the whole display hide it.
    void SetActive(bool active) { object.SetActive(active); }
    Ref<Object> GetTabObject(ToolBarType tab) const { return &items[size_t(tab)]->object; } // for tutorials

    void OnAwake() override;
    void OnStart() override;

private:
    void UpdateStateTab();
    void MoveFrameSelect();
    ToolBarType cType_ = ToolBarType::Conqueror;
};
