#include "combat/view/text_showup_manager.h"
#include "combat/play_field.h"
#include "combat/view/text_ingame.h"

COMPONENT(TextShowupManager);

std::string ShortNumber(int number) {
    const int size = std::abs(number);
    return size >= 10'000'000 ? Format("{0}M", number / 1'000'000)
           : size >= 10'000   ? Format("{0}K", number / 1000)
                              : Format("{0}", number);
}

void TextShowupManager::OnAwake() {
    for (const Template<TextIngame>& kind :
         {normalHitText, critHitText, oneShotText, burnHitText, evasionText, healingText, addChipText})
        RegisterPool(kind, kind->numberPreload);
}

void TextShowupManager::Show(Kind kind, std::string_view text, Vec2 position, bool scatter) {
    TextShowupManager* manager = registered.Find();
    if (!manager)
        return;
    const TextIngame& look = *(manager->*kind);
    const RangeFloatValue room = look.Room(text);
    const bool isOnField = !BorderHelper::IsOutBound(position, 0);
    if (scatter)
        position = manager->StepAside(position + Random::InsideCircle(manager->radiusOffset), look, text);
    position.x = std::clamp(position.x, room.startValue, room.endValue);
    if (isOnField) // the numbers of an enemy that has left below stay outside with it
        position.y = std::max(position.y, look.Lowest());
    if (Ref<TextIngame> copy = Spawn(manager->*kind, &manager->object, position))
        copy->Show(text);
}

// Returns a place beside `wanted` if another text has just appeared there. Prefers the place whose last text
// is the oldest.
Vec2 TextShowupManager::StepAside(Vec2 wanted, const TextIngame& look, std::string_view text) {
    constexpr double kRising = 0.4;
    constexpr float kHeight = 0.8f;
    const float width = look.Width(text);
    const RangeFloatValue room = look.Room(text);
    const Vec2 toMiddle = look.Middle();
    std::erase_if(recent_, [](const Recent& other) { return other.shownAt + kRising < Clock::now; });
    wanted.x = std::clamp(wanted.x, room.startValue, room.endValue);
    Vec2 best = wanted;
    double longestFree = Clock::now;
    for (float steps : {0, 1, -1, 2, -2, 3, -3}) {
        const Vec2 place = wanted + kRight * (steps * width);
        if (place.x < room.startValue || place.x > room.endValue)
            continue;
        const Vec2 middle = place + toMiddle;
        double taken = 0;
        for (const Recent& other : recent_)
            if (std::abs(other.middle.x - middle.x) < (other.width + width) / 2 &&
                std::abs(other.middle.y - middle.y) < kHeight)
                taken = std::max(taken, other.shownAt);
        if (taken < longestFree) {
            longestFree = taken;
            best = place;
        }
    }
    recent_.push_back({best + toMiddle, width, Clock::now});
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
