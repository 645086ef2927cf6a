/*
 * Asks the player a question in a ConfirmPopup that its layer keeps and reuses. ShowConfirm fills
 * the popup through Init and then shows it. The button handlers are added once in OnCreate and
 * read the stored question at the moment of the tap, so they answer the latest one.
 */
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

COMPONENT(ConfirmPopup);

static void AskOn(HUD& layer, const Question& question) {
    Ref<ConfirmPopup> popup = layer.GetFrame<ConfirmPopup>();
    popup->Init(question);
    popup->object.SetLastSibling();
    // If the popup is on top already, Show does nothing, and the open popup now holds the new
    // question.
    layer.Show(popup);
}

void PopupHUD::ShowConfirm(const Question& question) { AskOn(*this, question); }
void IngameHUD::ShowConfirm(const Question& question) { AskOn(*this, question); }

void ConfirmPopup::OnCreate() {
    for (const Ref<ButtonExplorer>& button : {confirmButton, choiceButton})
        button->onClick.Add(this, [this] { Answer(question_.onConfirm, question_.hideOnConfirm); });
    cancelButton->onClick.Add(this, [this] { Answer(question_.onCancel, question_.hideOnCancel); });
    closeButton->onClick.Add(this, [this] { Answer({}, true); });
}

void ConfirmPopup::Answer(const Action<>& action, bool hide) {
    action();
    if (hide)
        Hide({}, true);
}

void ConfirmPopup::Init(const Question& question) {
    question_ = question;
    titleText->Set(question.title);
    title->SetActive(!question.title.empty());
    contentText->Set(question.content);
    for (const Ref<ButtonExplorer>& button : {confirmButton, choiceButton}) {
        button->SetTitle(question.confirm);
        // With confirm "QUIT" and isChoice false, confirmButton shows and choiceButton is hidden.
        // An empty text hides both.
        button->object.SetActive(!question.confirm.empty() && question.isChoice == (button == choiceButton));
    }
    cancelButton->SetTitle(question.cancel);
    cancelButton->object.SetActive(!question.cancel.empty());
    closeButton->object.SetActive(question.canClose);
}
