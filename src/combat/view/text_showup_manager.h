#pragma once
// Numbers and words that pop up on the field and vanish.
#include "combat/hit.h"
#include "foundation/singleton.h"

class TextIngame;

std::string ShortNumber(int number); // returns "168K" for 168000

class TextShowupManager : public SingletonBind<TextShowupManager> {
public:
    Need<TextIngame> normalHitText, critHitText, oneShotText, burnHitText, evasionText, healingText,
        addChipText;
    float radiusOffset = 0.5f; // how far texts are moved at random from their place
    FIELDS(SingletonBind<TextShowupManager>, normalHitText, critHitText, oneShotText, burnHitText,
           evasionText, healingText, addChipText, radiusOffset)

    // These functions do nothing in a scene without a TextShowupManager.
    static void ShowHitText(HitType type, std::string_view text, Vec2 position);
    static void ShowEvasionText(Vec2 position);
    static void ShowHealingText(std::string_view text, Vec2 position);
    static void ShowAddChipText(std::string_view text, Vec2 position);

    void OnAwake() override;

private:
    using Kind = Need<TextIngame> TextShowupManager::*;
    static void Show(Kind kind, std::string_view text, Vec2 position, bool scatter = true);
    Vec2 StepAside(Vec2 wanted, float width, float room);

    struct Recent {
        Vec2 middle;
        float width;
        double shownAt;
    };
    std::vector<Recent> recent_;
};
