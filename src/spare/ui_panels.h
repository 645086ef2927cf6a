#pragma once
// Nothing in the game uses this file yet, because the game's screens are frames on a HUD. This file has a
// stack of panels without animations. It can contain several copies of a panel.
#include "foundation/prelude.h"

class Panel : public Component {
public:
    bool physicBackEnable = true; // whether Back may close it
    FIELDS(Component, physicBackEnable)

    virtual void Show() { object.SetActive(true); }
    virtual void Hide() { object.SetActive(false); }
};

class UIPanels : public Component {
public:
    enum ShowType { DissmissCurrent, PauseCurrent, KeepCurrent, Duplicate };
    std::string folder = "panels"; // the folder of the templates, which have the names of their panels
    FIELDS(Component, folder)

    Ref<Panel> GetPanel(const std::string& name); // makes it at its first use
    // Does nothing if the panel is open already, unless `showType` is Duplicate.
    Ref<Panel> Show(const std::string& name, ShowType showType = DissmissCurrent);
    void Hide(const std::string& name); // only the top one can be hidden
    void Back();
    void HideAll();
    bool Activing(const Ref<Panel>& panel) const;

private:
    struct Entry {
        std::string name;
        Ref<Panel> panel;
        bool duplicated = false; // a duplicate is destroyed when it is closed
    };
    Ref<Panel> Make(const std::string& name);
    void Pop();
    void PopAndShowNext();

    std::vector<Entry> panels_, activing_; // all panels that exist, and the open ones from bottom to top
};
