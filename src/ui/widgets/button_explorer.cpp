/*
 * Adds looks, a sound and a badge to ButtonBase. SetState switches the disabled look by colour,
 * mask or material. The material look borrows the background's picture, so SetMaterial and
 * SetBackgroundSprite share enabledBackground_, which is filled only while disableMat is shown.
 */
#include "ui/widgets/button_explorer.h"
#include "app/sound_manager.h"

COMPONENT(ButtonExplorer);

void ButtonExplorer::OnCreate() {
    // The base stores the scale here to which a release returns.
    ButtonBase::OnCreate();
    if (!titleText)
        titleText = object.GetInChildren<Text>();
    if (!mainBg)
        mainBg = object.GetInChildren<Image>();
}

void ButtonExplorer::InvokeOnClick() {
    // The listeners of onClick run before the sound starts.
    ButtonBase::InvokeOnClick();
    if (soundClickEnable && clickSoundEffect)
        SoundManager::PlaySoundEffect(clickSoundEffect, SoundManager::WhenBusy::Override);
    else if (soundClickEnable)
        SoundManager::PlayClickEffect();
}

void ButtonExplorer::SetState(bool enable) {
    ButtonBase::SetState(enable);
    // Enabling sets the default Color, which replaces a tint given through SetColor.
    if (disableType == COLOR)
        SetColor(enable ? Color{} : disableColor);
    else if (disableType == MASK)
        disableMask->SetActive(!enable);
    else if (disableType == MATERIAL)
        SetMaterial(enable);
}

void ButtonExplorer::SetMaterial(bool enable) {
    // Does nothing if the look is already right. Disabling twice would otherwise keep disableMat
    // as the normal background.
    if (enable == !enabledBackground_)
        return;
    if (enable)
        mainBg->picture = *std::exchange(enabledBackground_, {});
    else
        enabledBackground_ = std::exchange(mainBg->picture, disableMat);
    for (const Ref<Graphic>& part : object.AllInChildren<Graphic>()) {
        // The background is left out because disableMat already shows its state.
        part->grey = !enable && part != mainBg;
        part->greyColor = disableColor;
    }
}

void ButtonExplorer::SetColor(Color color) {
    for (const Ref<Image>& image : {mainBg, mainIcon})
        if (image)
            image->color = color;
}

void ButtonExplorer::SetTitle(std::string_view text) {
    if (titleText)
        titleText->Set(text);
}

// While disableMat is shown, the new picture waits in enabledBackground_ and appears on enabling.
void ButtonExplorer::SetBackgroundSprite(Picture picture) {
    (enabledBackground_ ? *enabledBackground_ : mainBg->picture) = picture;
}

void ButtonExplorer::SetIconSprite(Picture picture) {
    if (mainIcon)
        mainIcon->picture = picture;
}

void ButtonExplorer::SetIconStatus(bool active) {
    if (mainIcon)
        mainIcon->object.SetActive(active);
}

void ButtonExplorer::SetNoti(bool active, std::string_view text) {
    if (!notifyIcon)
        return LogWarning("[ButtonExplorer] Set up <color = red>notifyIcon</color> first, plz!");
    notifyIcon->SetActive(active);
    // An empty text leaves the label as it was.
    if (Ref<Text> label = notifyIcon->GetInChildren<Text>(); label && !text.empty())
        label->Set(text);
}
