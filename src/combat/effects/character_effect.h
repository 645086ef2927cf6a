#pragma once
#include "combat/object_base.h"

// What a character's body shows: it flashes at every hit, and glows while it is about to blow up.
class CharacterEffect : public ObjectPart {
public:
    std::vector<Ref<Sprite>> body; // when empty, all the character's sprites
    Color burnColor{1, 0.25f, 0.2f, 1};
    FIELDS(ObjectPart, body, burnColor)

    void StartBurningEffect(); // the body glows: a warning, not a fire
    void EndBurningEffect();

    void OnCreate() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override { EndBurningEffect(); }

protected:
    void SetFlash(float flash);

private:
    void SetColor(float burning);
    int flashFrames_ = 0; // frames until the flash ends
    Tween burning_;
};

// A crown of flames on a character's head. It stays upright when the character turns, and grows with it. Hang
// "effects/burning" below the character, where its head is.
class BurningStackEffect : public Renderer {
public:
    Ref<Transform> body; // wears the crown, wherever it goes; when empty, the character's root
    std::vector<Picture> flames;
    float size = 1;
    float distance = 0.34f; // between two flames
    float lean = 12;        // degrees from one to the next
    FIELDS(Renderer, body, flames, size, distance, lean)

    void ShowStack(int stack); // a flame for each
    int Stack() const { return stack_; }
    void Paint(Painter& painter) override;

private:
    int stack_ = 0;
    double newest_ = 0; // when the last flame was added
};
