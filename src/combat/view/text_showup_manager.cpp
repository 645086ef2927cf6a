/*
 * Places short texts on the field so that they keep within its sides and seldom cover each other.
 * The public functions name one of the manager's templates by a member pointer, and Show measures
 * the text on that template, moves its middle and spawns a copy. StepAside remembers the latest
 * places in recent_, so each result depends on the calls before it.
 */
#include "combat/view/text_showup_manager.h"
#include "combat/play_field.h"
#include "combat/view/text_ingame.h"

COMPONENT(TextShowupManager);

std::string ShortNumber(int number) {
    const int size = std::abs(number);
    // Division cuts off the rest: 12,999 becomes "12K". Millions start at ten, so 2,500,000 is
    // still "2500K".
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
    const float width = look.Width(text), room = (ConfigIngameData::borderW - width) / 2;
    // Judged by the place asked for, before any random shift.
    const bool isOnField = !BorderHelper::IsOutBound(position, 0);
    Vec2 middle = position + look.Middle();
    if (scatter)
        middle = manager->StepAside(middle + Random::InsideCircle(manager->radiusOffset), width, room);
    // Texts that don't scatter skip StepAside, so they are kept inside the field's sides here.
    middle.x = std::clamp(middle.x, -room, room);
    if (isOnField) // the numbers of an enemy that has left below stay outside with it
        middle.y = std::max(middle.y, (look.Height() - ConfigIngameData::borderH) / 2);
    if (Ref<TextIngame> copy = Spawn(manager->*kind, &manager->object, middle - look.Middle()))
        copy->Show(text);
}

// Returns a place beside `wanted` if another text has just appeared there. Prefers the place whose last text
// is the oldest. All places are those of the texts' middles; `room` is how far they can be from the field's middle.
Vec2 TextShowupManager::StepAside(Vec2 wanted, float width, float room) {
    constexpr double kRising = 0.4;
    constexpr float kHeight = 0.8f;
    std::erase_if(recent_, [](const Recent& other) { return other.shownAt + kRising < Clock::now; });
    wanted.x = std::clamp(wanted.x, -room, room);
    Vec2 best = wanted;
    double longestFree = Clock::now;
    // Tries the wanted place first, then one text's width to the right, to the left, and so on
    // outwards. A free place has a `taken` of 0, and because only a smaller value wins, the
    // nearest free place is kept. If every place was taken at this very moment, the text stays at
    // `wanted`.
    for (float steps : {0, 1, -1, 2, -2, 3, -3}) {
        const Vec2 place = wanted + kRight * (steps * width);
        if (std::abs(place.x) > room)
            continue;
        double taken = 0;
        for (const Recent& other : recent_)
            if (std::abs(other.middle.x - place.x) < (other.width + width) / 2 &&
                std::abs(other.middle.y - place.y) < kHeight)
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
    // Indexed by HitType, so the order must be that of the enum.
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
