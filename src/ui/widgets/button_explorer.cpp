#include "button_explorer.h"

COMPONENT(ButtonExplorer);

void ButtonExplorer::OnCreate() {
    ButtonBase::OnCreate();
    if (!titleText)
        titleText = object.GetInChildren<Text>();
    if (!mainBg)
        mainBg = object.GetInChildren<Image>();
}

void ButtonExplorer::InvokeOnClick() { ButtonBase::InvokeOnClick(); }

void ButtonExplorer::SetState(bool enable) {
    ButtonBase::SetState(enable);
    switch (disableType) {
    case NONE:
        break;
    case COLOR:
        SetColor(enable ? Color{} : disableColor);
        break;
    case MASK:
        disableMask->SetActive(!enable);
        break;
    case MATERIAL:
        for (const Ref<Image>& image : {mainBg, mainIcon})
            if (image)
                image->grey = !enable;
        break;
    }
}

void ButtonExplorer::SetColor(Color color) {
    for (const Ref<Image>& image : {mainBg, mainIcon})
        if (image)
            image->color = color;
}

void ButtonExplorer::SetTitle(std::string_view text) { titleText->Set(text); }
void ButtonExplorer::SetBackgroundSprite(Picture picture) { mainBg->picture = picture; }
void ButtonExplorer::SetIconSprite(Picture picture) { mainIcon->picture = picture; }
void ButtonExplorer::SetIconStatus(bool active) { mainIcon->object.SetActive(active); }

void ButtonExplorer::SetNoti(bool active, std::string_view text) {
    notifyIcon->SetActive(active);
    if (Ref<Text> label = notifyIcon->GetInChildren<Text>(); label && !text.empty())
        label->Set(text);
}
