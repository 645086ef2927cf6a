#pragma once
// Nothing uses this yet: the game's screens are frames on a HUD.
// A plain stack of panels without animations, in which one panel can be open several times.
#include "foundation/prelude.h"

class Panel : public Component {
public:
    bool physicBackEnable = true; // Back may close it
    FIELDS(Component, physicBackEnable)

    virtual void Show() { object.SetActive(true); }
    virtual void Hide() { object.SetActive(false); }
};

class UIPanels : public Component {
public:
    enum ShowType { DissmissCurrent, PauseCurrent, KeepCurrent, Duplicate };
    std::string folder = "panels"; // of the templates, each of which is called like its panel
    FIELDS(Component, folder)

    Ref<Panel> GetPanel(const std::string& name); // made when it is first wanted
    // A panel that is open already stays as it is, unless a Duplicate is asked for.
    Ref<Panel> Show(const std::string& name, ShowType showType = DissmissCurrent);
    void Hide(const std::string& name); // only the top one can be hidden
    void Back();
    void HideAll();
    bool Activing(const Ref<Panel>& panel) const;

private:
    struct Entry {
        std::string name;
        Ref<Panel> panel;
        bool duplicated = false; // destroyed when it is closed
    };
    Ref<Panel> Make(const std::string& name);
    void Pop();
    void PopAndShowNext();

    std::vector<Entry> panels_, activing_; // all that were made; the open ones, the top one last
};
