#pragma once
#include "ui/widgets/button_base.h"

// The game's usual button: caption, icon, badge, sound, and a look of its own while it is switched off.
class ButtonExplorer : public ButtonBase {
public:
    enum DisableType : uint8_t {
        NONE,
        COLOR,   // background and icon in `disableColor`
        MASK,    // `disableMask` lies over it
        MATERIAL // background `disableMat`, texts in `disableColor`, and all else grey
    };
    Ref<Text> titleText; // not set: the first text below it
    Ref<Image> mainBg;   // not set: its own, or the first below it
    Ref<Image> mainIcon;
    Ref<Object> notifyIcon; // the badge
    bool soundClickEnable = true;
    Clip clickSoundEffect; // not set: the common click
    DisableType disableType = COLOR;
    Ref<Object> disableMask;
    Color disableColor{0.9f, 0.9f, 0.9f, 0.9f};
    Picture disableMat;
    FIELDS(ButtonBase, titleText, mainBg, mainIcon, notifyIcon, soundClickEnable, clickSoundEffect,
           disableType, disableMask, disableColor, disableMat)

    void SetState(bool enable) override;
    void SetTitle(std::string_view text);
    void SetColor(Color color); // background and icon
    void SetBackgroundSprite(Picture picture);
    void SetIconSprite(Picture picture);
    void SetIconStatus(bool active);
    void SetNoti(bool active, std::string_view text = {}); // the badge, with a count

    void OnCreate() override;

protected:
    void InvokeOnClick() override;

private:
    void SetMaterial(bool enable);
    std::optional<Picture> enabledBackground_; // kept while the button wears its MATERIAL look
};
