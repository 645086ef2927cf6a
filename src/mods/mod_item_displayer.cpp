/*
 * Runs a card's appearance from closed to chosen. Come shows it closed and blocks clicks, Showing
 * rolls random pictures past, and Show then fills in the real card. Nothing gives away the rarity
 * before Show, so SetMod must not run earlier.
 */
#include "mods/mod_item_displayer.h"
#include "app/sound_manager.h"

COMPONENT(ModItemDisplayer);

void CheckLooks(const std::vector<RarityLook>& looks) {
    if (looks.size() != size_t(ModRarity::High))
        throw BadData("looks needs a row for each rarity");
}

// The animations ignore the game's time, because the run is paused while cards are shown.
void ModItemDisplayer::OnCreate() {
    for (TweenAnimation* animation : {&comeAnimation, &stopAnimation, &choseAnimation, &goAnimation})
        for (TweenTransition& transition : animation->transitions)
            transition.ignoreTimeScale = true;
}

void ModItemDisplayer::SetMod(const ModData& mod) {
    // Rarities count from 1 and rows from 0, so High, which is 3, uses looks[2]. CheckLooks makes
    // sure that this row exists.
    const RarityLook& look = looks[size_t(mod.rarity) - 1];
    press->picture = look.card;
    lights->picture = look.lights;
    Light(look.color);
    imgIcon->picture = mod.icon;
    txtName->Set(mod.nameMod);
    txtDescription->Set(mod.modDescription);
}

void ModItemDisplayer::Light(Color color) {
    // Only the hue changes. Each part keeps its own transparency.
    for (const Ref<Graphic>& graphic : lit)
        graphic->color = color.WithAlpha(graphic->color.a);
}

void ModItemDisplayer::Come() {
    object.SetActive(true);
    stopAnimation.ResetState();
    CanClick(false);
    reel->object.SetActive(false);
    press->picture = closed;
    Light(looks.front().color); // a closed card must not promise a rare one
    SoundManager::PlayRandomMod();
    comeAnimation.Play();
}

void ModItemDisplayer::Show(const ModData& mod) {
    SetMod(mod);
    stopAnimation.Play();
}

void ModItemDisplayer::Choose(float middle) {
    object.SetLastSibling();
    Tween::X(press->transform, middle, 0.25f).Ease(Ease::OutQuad).Unscaled();
    choseAnimation.Play();
}

Routine ModItemDisplayer::Showing(Ref<ModData> mod, float delay, std::vector<Picture> others) {
    co_await RealSeconds(delay);
    // `others` must hold at least one picture, since each icon on the reel takes one.
    for (const Ref<Image>& icon : listModIcon)
        icon->picture = others[size_t(Random::Range(0, int(others.size())))];
    imgIcon->picture = mod->icon;
    reel->object.SetActive(true);

    // Rolls the pictures through the card's frame, like a slot machine. Each picture makes a sound.
    for (size_t i = listModIcon.size(); i-- > 0;) {
        // Moving the reel by minus an icon's y brings that icon into the frame. With icons at y =
        // -200 and -400, the reel goes from 400 to 200, then from 200 to 0, where imgIcon stands.
        float from = -listModIcon[i]->Get<Rect>()->AnchoredPosition().y;
        float to = i ? -listModIcon[i - 1]->Get<Rect>()->AnchoredPosition().y : 0;
        SoundManager::PlayRandomMod();
        for (float left = from; left > to; left -= speedScroll * Clock::kStep) {
            reel->SetAnchoredPosition({0, left});
            co_await NextFrame();
        }
    }
    // The steps rarely end exactly at 0, so the reel is set there.
    reel->SetAnchoredPosition({});
    SoundManager::PlayChooseMod();
    Show(*mod);
}
