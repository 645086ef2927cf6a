#pragma once
// The lessons, as a designer writes them. The screens provide the targets of the steps: see
// ui/tutorial_system.h.
#include "ui/tutorial_system.h"

enum class TutorialTargetType { NeedTarget, KeepOldTarget, None };
// The next step comes after a tap anywhere, or after a click on the target.
enum class DescriptType { TapToNext, ClickTarget };
// The side of the target on which the hand stands.
enum class PointerPos { TopRight, BottomLeft, Top, Bottom, Left, Right, None };
enum class CharacterTutorial { None };

// One step of a lesson.
struct TutorialDescriptInfor {
    std::string Description = "New description"; // empty: the dialog keeps the text of the previous step
    Ref<Object> Target{};
    TutorialTargetType TargetType = TutorialTargetType::None;
    bool IsPause = false; // pauses the game during the whole lesson; only the first step can set this
    ::DescriptType DescriptType = ::DescriptType::TapToNext;
    ::PointerPos PointerPos = ::PointerPos::None;
    CharacterTutorial MainCharacter = CharacterTutorial::None; // the character that speaks
    // Shows the dialog at the screen's upper edge, so that it doesn't cover the popup that contains the
    // target.
    bool DialogOnTop = false;
    RECORD(Description, TargetType, IsPause, DescriptType, PointerPos, MainCharacter, DialogOnTop)
};

// One lesson.
struct TutorialInfor {
    TutorialKey Key = TutorialKey::None;
    std::vector<TutorialDescriptInfor> DescriptInfor{};
    std::vector<CharacterTutorial> Character{}; // shown beside the dialog
    bool IsSkip = false;
    int SaveAtStep = -1; // the lesson counts as finished after this step; -1: after its last step
    RECORD(Key, DescriptInfor, Character, IsSkip, SaveAtStep)
};

std::string_view NameOf(TutorialKey key);

class TutorialRegister : public DataAsset {
public:
    std::vector<TutorialInfor> Infors;
    FIELDS(DataAsset, Infors)

    TutorialInfor* Find(TutorialKey key); // the first lesson with that key, or null
    void Check() const override;
};
