/*
 * Opens panels by name and keeps the open ones on a stack. GetPanel makes one panel for a name and
 * reuses it, and Show puts it on top. Hide and Back remove just the top panel and show the one
 * below again, whereas HideAll empties the stack without showing those in between.
 */
#include "spare/ui_panels.h"

COMPONENT(Panel);
COMPONENT(UIPanels);

Ref<Panel> UIPanels::Make(const std::string& name) {
    const std::string path = folder + "/" + name;
    Template<Panel> original = HasTemplate(path) ? LoadTemplate<Panel>(path) : nullptr;
    if (!original)
        LogError(Format("[Menu] {0} is not assign", path));
    return original ? Copy(original, &object) : nullptr;
}

Ref<Panel> UIPanels::GetPanel(const std::string& name) {
    if (auto known = std::ranges::find(panels_, name, &Entry::name); known != panels_.end())
        return known->panel;
    Ref<Panel> panel = Make(name);
    if (panel)
        panels_.push_back({name, panel});
    return panel;
}

bool UIPanels::Activing(const Ref<Panel>& panel) const {
    return std::ranges::find(activing_, panel, &Entry::panel) != activing_.end();
}

Ref<Panel> UIPanels::Show(const std::string& name, ShowType showType) {
    Ref<Panel> panel = GetPanel(name);
    const bool open = Activing(panel);
    if (!panel || (open && showType != Duplicate))
        return panel;
    // The known panel is on the stack already, so this makes another one. It stays out of panels_,
    // and its entry is marked as duplicated so that Pop destroys it.
    if (open)
        panel = Make(name);
    if (!activing_.empty() && showType == PauseCurrent)
        activing_.back().panel->Hide();
    // Doesn't show the panel below, because the new one takes its place at once.
    if (!activing_.empty() && showType == DissmissCurrent)
        Pop();
    activing_.push_back({name, panel, open});
    panel->Show();
    return panel;
}

void UIPanels::Hide(const std::string& name) {
    if (activing_.empty() || activing_.back().name != name)
        return LogError(Format("[Menu] {0} is not in current activing!", name));
    PopAndShowNext();
}

void UIPanels::Back() {
    if (!activing_.empty() && activing_.back().panel->physicBackEnable)
        PopAndShowNext();
}

void UIPanels::HideAll() {
    while (!activing_.empty())
        Pop();
}

void UIPanels::Pop() {
    const Entry top = std::move(activing_.back());
    // The entry leaves the stack before Hide runs, so an override of Hide already finds the panel
    // closed.
    activing_.pop_back();
    top.panel->Hide();
    if (top.duplicated)
        top.panel->object.Destroy();
}

void UIPanels::PopAndShowNext() {
    Pop();
    if (!activing_.empty())
        activing_.back().panel->Show();
}
