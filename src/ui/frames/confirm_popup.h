#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"

// What the player is asked:
//
//     PopupHUD::Instance()->ShowConfirm({.title = "Are you sure?", .confirm = "QUIT", .onConfirm = quit});
struct Question {
    std::string title{}, content{};
    std::string confirm{}, cancel{}; // the buttons' words; none: no such button
    Action<> onConfirm{}, onCancel{};
    bool hideOnConfirm = true, hideOnCancel = true;
    bool isChoice = false; // between two equals: the first button doesn't warn
    bool canClose = false; // has a close button, which answers nothing
};

class ConfirmPopup : public UITweenFrame {
public:
    Need<Object> title; // with the plate that it stands on
    Need<Text> titleText, contentText;
    Need<ButtonExplorer> confirmButton, cancelButton, closeButton;
    Need<ButtonExplorer> choiceButton; // takes the place of `confirmButton` when the question is a choice
    FIELDS(UITweenFrame, title, titleText, contentText, confirmButton, cancelButton, closeButton,
           choiceButton)

    void Init(const Question& question);
    void OnCreate() override;

private:
    void Answer(const Action<>& action, bool hide);
    Question question_;
};
