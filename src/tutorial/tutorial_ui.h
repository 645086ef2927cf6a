#pragma once
// Plays a lesson step by step. Each step shows a text, and can point at a target with a hand. A click on the
// target, or a tap anywhere, brings the next step.
//
// A step waits until a screen has assigned its target and no other popup is open. The player can use the game
// as usual in the meantime. If he can't press the target, the lesson ends with an error in the log.
#include "tutorial/lifted_target.h"
#include "tutorial/tutorial_pointer.h"
#include "tutorial/typewriter.h"
#include <optional>

// A character that can speak in a lesson: a figure on the field, a portrait, or both.
struct CharacterConservation {
    CharacterTutorial Character = CharacterTutorial::None;
    Ref<Sprite> _charRenderer;
    Ref<Graphic> _charGraphic;
    RECORD(Character, _charRenderer, _charGraphic)

    void Show(bool shown) const;
    void Tint(Color color) const;
};

class TutorialUI : public Component, public TutorialOverlay {
public:
    Need<TutorialRegister> _register;
    Need<Typewriter> _txtDescript;
    Need<Rect> dialog;
    Need<ButtonBase> _btnScreen; // catches all touches outside the target; contains the dialog and _btnSkip
    Need<ButtonBase> _btnSkip;
    Need<TutorialPointer> _pointer;
    std::vector<CharacterConservation> _characterConservations;
    Need<Object> background; // the dark layer
    float timeActiveCanvas = 1;
    // The control that the player must press now. It is a field, so that a pilot script can tap it by the
    // name "target".
    Ref<Object> target;
    FIELDS(Component, _register, _txtDescript, dialog, _btnScreen, _btnSkip, _pointer,
           _characterConservations, background, timeActiveCanvas, target)

    void SetTimeActiveCanvas(float seconds) override { timeActiveCanvas = seconds; }
    void InitPointer(const PointerLook& look) override { _pointer->SetData(look); }
    void AssignTarget(TutorialKey key, int step, Object& object) override;
    void ShowTutorial(TutorialKey key, Action<> onComplete) override; // replaces a lesson that is running
    TutorialKey Running() const override { return currentInfor_ ? currentInfor_->Key : TutorialKey::None; }
    bool HoldsPlayer() const override { return _btnScreen->object.Active(); }

    void OnCreate() override;
    void OnDisable() override { lifted_.reset(); }

private:
    const TutorialDescriptInfor& Step() const { return currentInfor_->DescriptInfor[descriptIndex_]; }
    bool WantsClick() const { return Step().DescriptType == DescriptType::ClickTarget; }
    void ShowStep();
    void Speak();
    void PlaceDialog();
    Routine PointAtTarget();
    Routine WatchTarget();
    bool TargetIsDue() const;
    void Lift();
    void Release();
    void OnClick(DescriptType kind);
    void End();

    const TutorialInfor* currentInfor_ = nullptr;
    size_t descriptIndex_ = 0;
    Action<> endTutorial_;
    std::optional<LiftedTarget> lifted_;
    RoutineRef pointing_;
    Hold standstill_;
};
