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
        position += Random::InsideCircle(manager->radiusOffset);
    constexpr float kRoom =
        ConfigIngameData::borderW / 2 - 1.3f; // a number of five digits stays on the screen
    position.x = std::clamp(position.x, -kRoom, kRoom);
    if (Ref<TextIngame> copy = Spawn(manager->*kind, &manager->object, position))
        copy->Show(text);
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
