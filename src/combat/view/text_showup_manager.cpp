#include "combat/view/text_showup_manager.h"
#include "combat/view/text_ingame.h"

COMPONENT(TextShowupManager);

void TextShowupManager::OnAwake() {
    for (const Template<TextIngame>& kind : {normalHitText, critHitText, oneShotText, burnHitText,
                                             evasionText, healingText, addChipText, shipHitText})
        RegisterPool(kind, kind->numberPreload);
}

void TextShowupManager::Show(Kind kind, std::string_view text, Vec2 position, bool scatter) {
    TextShowupManager* manager = registered.Find();
    if (!manager)
        return;
    if (scatter)
        position += Random::InsideCircle(manager->radiusOffset);
    if (Ref<TextIngame> copy = Spawn(manager->*kind, &manager->object, position))
        copy->Show(text);
}

void TextShowupManager::ShowHitText(HitType type, std::string_view text, Vec2 position) {
    static constexpr Kind kinds[] = {&TextShowupManager::normalHitText, &TextShowupManager::critHitText,
                                     &TextShowupManager::burnHitText, &TextShowupManager::oneShotText};
    Show(kinds[int(type)], text, position, type != HitType::Burn);
}
void TextShowupManager::ShowShipHitText(std::string_view text, Vec2 position) {
    Show(&TextShowupManager::shipHitText, text, position, false);
}
void TextShowupManager::ShowEvasionText(Vec2 position) {
    Show(&TextShowupManager::evasionText, "Evasion", position);
}
void TextShowupManager::ShowHealingText(std::string_view text, Vec2 position) {
    Show(&TextShowupManager::healingText, text, position);
}
void TextShowupManager::ShowAddChipText(std::string_view text, Vec2 position) {
    static int line = 0; // several coins come at once: side by side, +1 and +1 would read as +11
    position.y -= 0.85f * float(++line % 3);
    Show(&TextShowupManager::addChipText, text, position, false);
}
