#include "combat/view/text_showup_manager.h"
#include "combat/play_field.h"
#include "combat/view/text_ingame.h"

COMPONENT(TextShowupManager);

void TextShowupManager::OnAwake() {
    for (const Template<TextIngame>& kind :
         {normalHitText, critHitText, oneShotText, burnHitText, evasionText, healingText, addChipText})
        RegisterPool(kind, kind->numberPreload);
}

void TextShowupManager::Show(Kind kind, std::string_view text, Vec2 position, bool scatter) {
    TextShowupManager* manager = registered.Find();
    if (!manager)
        return;
    if (scatter)
        position = manager->StepAside(position + Random::InsideCircle(manager->radiusOffset),
                                      (manager->*kind)->Width(text));
    constexpr float kRoom =
        ConfigIngameData::borderW / 2 - 1.3f; // a number of five digits stays on the screen
    position.x = std::clamp(position.x, -kRoom, kRoom);
    if (Ref<TextIngame> copy = Spawn(manager->*kind, &manager->object, position))
        copy->Show(text);
}

// Quick hits stand side by side: each takes the place where the last text has risen the furthest.
Vec2 TextShowupManager::StepAside(Vec2 wanted, float width) {
    constexpr double kRising = 0.4;
    constexpr float kHeight = 0.8f;
    std::erase_if(recent_, [](const Recent& other) { return other.shownAt + kRising < Clock::now; });
    Vec2 best = wanted;
    double longestFree = Clock::now;
    for (float steps : {0, 1, -1, 2, -2, 3, -3}) {
        const Vec2 place = wanted + kRight * (steps * width);
        double taken = 0;
        for (const Recent& other : recent_)
            if (std::abs(other.place.x - place.x) < (other.width + width) / 2 &&
                std::abs(other.place.y - place.y) < kHeight)
                taken = std::max(taken, other.shownAt);
        if (taken < longestFree) {
            longestFree = taken;
            best = place;
        }
    }
    recent_.push_back({best, width, Clock::now});
    return best;
}

void TextShowupManager::ShowHitText(HitType type, std::string_view text, Vec2 position) {
    static constexpr Kind kinds[] = {&TextShowupManager::normalHitText, &TextShowupManager::critHitText,
                                     &TextShowupManager::burnHitText, &TextShowupManager::oneShotText};
    Show(kinds[int(type)], text, position, type != HitType::Burn);
}
void TextShowupManager::ShowEvasionText(Vec2 position) {
    Show(&TextShowupManager::evasionText, "Evasion", position);
}
void TextShowupManager::ShowHealingText(std::string_view text, Vec2 position) {
    Show(&TextShowupManager::healingText, text, position);
}
void TextShowupManager::ShowAddChipText(std::string_view text, Vec2 position) {
    Show(&TextShowupManager::addChipText, text, position);
}
