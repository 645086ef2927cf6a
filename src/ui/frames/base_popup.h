#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_base.h"

// A popup that closes by its button, a tap beside it or the back key, all in the same way. Its template has
// the base ui/base-popup. Show clears the title, the message and the close action: set them afterwards.
class BasePopup : public UITweenFrame {
public:
    Ref<Text> tileText, messageText, closeText;
    Ref<ButtonBase> closeTap, closeButton;
    FIELDS(UITweenFrame, tileText, messageText, closeText, closeTap, closeButton)

    BasePopup& SetTile(std::string_view tile, bool show = true);
    BasePopup& SetMessage(std::string_view message, bool show = true);
    BasePopup& SetCloseContent(std::string_view content, bool show = true);
    BasePopup& SetCloseState(bool interactable, bool show);
    BasePopup& SetTapState(bool interactable, bool show);
    BasePopup& OnClose(Action<> action);    // runs after the player has closed the popup; Show removes it
    BasePopup& OnPreClose(Action<> action); // runs each time before the player closes the popup

    virtual void OnCloseButtonClicked();
    bool AcceptsTap(const ButtonBase& button) const override;
    void OnBack() override { OnCloseButtonClicked(); }

protected:
    void OnInitialize() override;
    void PlayShow(Action<> onCompleted, bool instant) override;

private:
    Action<> closeAction_, preCloseAction_;
    bool closed_ = false; // the player has closed it since it was last shown
};
