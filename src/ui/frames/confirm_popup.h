#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"

// A question for the player:
//
//     PopupHUD::Instance()->ShowConfirm({.title = "Are you sure?", .confirm = "QUIT", .onConfirm = quit});
struct Question {
    std::string title{}, content{};
    std::string confirm{}, cancel{}; // the texts of the buttons; an empty text hides the button
    Action<> onConfirm{}, onCancel{};
    bool hideOnConfirm = true, hideOnCancel = true;
    // True: the first button has the usual colour instead of red, because neither answer is dangerous.
    bool isChoice = false;
    bool canClose = false; // has a close button, which gives no answer
};

class ConfirmPopup : public UITweenFrame {
public:
    Need<Object> title; // the title with its background
    Need<Text> titleText, contentText;
    Need<ButtonExplorer> confirmButton, cancelButton, closeButton;
    Need<ButtonExplorer> choiceButton; // replaces `confirmButton` when isChoice is set
    FIELDS(UITweenFrame, title, titleText, contentText, confirmButton, cancelButton, closeButton,
           choiceButton)

    void Init(const Question& question);
    void OnCreate() override;

private:
    void Answer(const Action<>& action, bool hide);
    Question question_;
};
