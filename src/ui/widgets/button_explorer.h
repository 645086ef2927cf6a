#pragma once
#include "ui/widgets/button_base.h"

// The game's usual button, with a text, an icon, a badge and a sound. It looks different while it is
// disabled.
class ButtonExplorer : public ButtonBase {
public:
    // The look of a disabled button.
    enum DisableType : uint8_t {
        NONE,
        COLOR,   // background and icon have `disableColor`
        MASK,    // `disableMask` covers the button
        MATERIAL // the background shows `disableMat`, and the rest is grey with `disableColor`
    };
    Ref<Text> titleText; // if it isn't set: the first text among its children
    Ref<Image> mainBg;   // if it isn't set: the button's own picture, or else the first among its children
    Ref<Image> mainIcon;
    Ref<Object> notifyIcon; // the badge
    bool soundClickEnable = true;
    Clip clickSoundEffect; // if it isn't set: the usual click
    DisableType disableType = COLOR;
    Ref<Object> disableMask;
    Color disableColor{0.9f, 0.9f, 0.9f, 0.9f};
    Picture disableMat;
    FIELDS(ButtonBase, titleText, mainBg, mainIcon, notifyIcon, soundClickEnable, clickSoundEffect,
           disableType, disableMask, disableColor, disableMat)

    void SetState(bool enable) override;
    void SetTitle(std::string_view text);
    void SetColor(Color color); // colours the background and the icon
    void SetBackgroundSprite(Picture picture);
    void SetIconSprite(Picture picture);
    void SetIconStatus(bool active);
    void SetNoti(bool active, std::string_view text = {}); // shows or hides the badge; `text` is its count

    void OnCreate() override;

protected:
    void InvokeOnClick() override;

private:
    void SetMaterial(bool enable);
    // The normal background, kept here while the button is disabled and shows `disableMat` instead.
    std::optional<Picture> enabledBackground_;
};
