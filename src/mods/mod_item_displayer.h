#pragma once
#include "mods/mod_data.h"
#include "ui/tween_animation.h"
#include "ui/widgets/button_explorer.h"

// How a card of one rarity looks.
struct RarityLook {
    Picture card, lights;
    Color color;
    RECORD(card, lights, color)
};

void CheckLooks(const std::vector<RarityLook>& looks); // throws if a rarity has no look

// Shows a card that the player can choose. Random pictures roll past, and the card's own picture comes last.
class ModItemDisplayer : public Component {
public:
    Need<ButtonBase> btnChoose;
    Need<Image> press, lights;     // the card, and lights that show its rarity
    Picture closed;                // shown while the reel turns
    std::vector<Ref<Graphic>> lit; // parts of the card that take the rarity's colour
    Need<Object> frameEffect;      // sparks around the card; a lesson switches them on
    Need<Text> txtName, txtDescription;
    Need<Rect> reel; // rolls past the pictures of listModIcon and stops at imgIcon
    Need<Image> imgIcon;
    std::vector<Ref<Image>> listModIcon;
    float speedScroll = 3500;      // canvas units a second
    std::vector<RarityLook> looks; // by rarity, from the lowest
    // Played when the card appears, when its reel stops, when the player takes it, and when he takes another
    // card or rerolls.
    TweenAnimation comeAnimation, stopAnimation, choseAnimation, goAnimation;
    FIELDS(Component, btnChoose, press, lights, closed, lit, frameEffect, txtName, txtDescription, reel,
           imgIcon, listModIcon, speedScroll, looks, comeAnimation, stopAnimation, choseAnimation,
           goAnimation)

    void Come();
    Routine Showing(Ref<ModData> mod, float delay, std::vector<Picture> others);
    void Show(const ModData& mod); // shows the card at once, without turning the reel
    void Choose(float middle);     // the card flies to x = `middle`
    void SetFrameEffectStatus(bool shown) { frameEffect->SetActive(shown); }
    void CanClick(bool can) { btnChoose->SetState(can); }

    void Check() const override { CheckLooks(looks); }
    void OnCreate() override;

private:
    void SetMod(const ModData& mod);
    void Light(Color color);
};
