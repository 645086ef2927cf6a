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

void CheckLooks(const std::vector<RarityLook>& looks); // one for each rarity

// A card on the screen. Its reel of pictures stops on what it offers.
class ModItemDisplayer : public Component {
public:
    Need<ButtonBase> btnChoose;
    Need<Image> press, lights;     // the card itself, and the lights that count its rarity
    Picture closed;                // shown while the reel turns
    std::vector<Ref<Graphic>> lit; // in the rarity's colour
    Need<Object> frameEffect;      // sparks round the card that a lesson points at
    Need<Text> txtName, txtDescription;
    Need<Rect> reel; // imgIcon is in its middle, the others come before it
    Need<Image> imgIcon;
    std::vector<Ref<Image>> listModIcon;
    float speedScroll = 3500;      // canvas units a second
    std::vector<RarityLook> looks; // by rarity, from the lowest
    // For the card coming in, its reel stopping, being chosen, and leaving unchosen.
    TweenAnimation comeAnimation, stopAnimation, choseAnimation, goAnimation;
    FIELDS(Component, btnChoose, press, lights, closed, lit, frameEffect, txtName, txtDescription, reel,
           imgIcon, listModIcon, speedScroll, looks, comeAnimation, stopAnimation, choseAnimation,
           goAnimation)

    void Come();
    Routine Showing(Ref<ModData> mod, float delay, std::vector<Picture> others);
    void Show(const ModData& mod); // at once, without a reel
    void Choose(float middle);     // the card flies to x = `middle`
    void SetFrameEffectStatus(bool shown) { frameEffect->SetActive(shown); }
    void CanClick(bool can) { btnChoose->SetState(can); }

    void Check() const override { CheckLooks(looks); }
    void OnCreate() override;

private:
    void SetMod(const ModData& mod);
};
