#include "ui/frames/base_popup.h"

COMPONENT(BasePopup);

void BasePopup::OnInitialize() {
    UITweenFrame::OnInitialize();
    for (const Ref<ButtonBase>& button : {closeButton, closeTap})
        if (button)
            button->onClick.Add(this, &BasePopup::OnCloseButtonClicked);
}

// A popup that opens again while it closes is back at once. If it faded in again, the screen behind it would be
// bright for a moment.
void BasePopup::PlayShow(Action<> onCompleted, bool instant) {
    UITweenFrame::PlayShow(std::move(onCompleted), instant || hideAnimation.Playing());
    SetTapState(true, true);
    SetTile({}, false);
    SetMessage({}, false);
    SetCloseContent({}, false);
    closeAction_ = {};
    closed_ = false;
    SetCloseState(true, true);
}

// While a popup closes, its buttons ignore taps. Only the close button still works, if it was the player who
// closed the popup.
bool BasePopup::AcceptsTap(const ButtonBase& button) const {
    return UITweenFrame::AcceptsTap(button) || (closed_ && closeButton == &button);
}

void BasePopup::OnCloseButtonClicked() {
    closed_ = true;
    SetTapState(false, true);
    preCloseAction_();
    Hide();
    closeAction_();
}

// Logs an error if the template has no label for the text.
static void Set(const BasePopup& popup, const char* field, const Ref<Text>& label, std::string_view text,
                bool show) {
    if (label)
        label->object.SetActive(show);
    if (show && label)
        label->Set(text);
    else if (show)
        LogError(Format("{0} has no '{1}' for \"{2}\"", popup.object.name.Text(), field, text));
}

static void Set(const Ref<ButtonBase>& button, bool interactable, bool show) {
    if (!button)
        return;
    button->object.SetActive(show);
    if (show)
        button->SetState(interactable);
}

BasePopup& BasePopup::SetTile(std::string_view tile, bool show) {
    Set(*this, "tileText", tileText, tile, show);
    return *this;
}
BasePopup& BasePopup::SetMessage(std::string_view message, bool show) {
    Set(*this, "messageText", messageText, message, show);
    return *this;
}
BasePopup& BasePopup::SetCloseContent(std::string_view content, bool show) {
    Set(*this, "closeText", closeText, content, show);
    return *this;
}
BasePopup& BasePopup::SetCloseState(bool interactable, bool show) {
    Set(closeButton, interactable, show);
    return *this;
}
BasePopup& BasePopup::SetTapState(bool interactable, bool show) {
    Set(closeTap, interactable, show);
    return *this;
}
BasePopup& BasePopup::OnClose(Action<> action) {
    closeAction_ = std::move(action);
    return *this;
}
BasePopup& BasePopup::OnPreClose(Action<> action) {
    preCloseAction_ = std::move(action);
    return *this;
}
