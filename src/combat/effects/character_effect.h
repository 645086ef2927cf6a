#pragma once
#include "combat/object_base.h"

// A character's status effects: the body flashes at every hit, and glows while it is about to blow up.
class CharacterEffect : public ObjectPart {
public:
    std::vector<Ref<Sprite>> body; // when empty, all the character's sprites
    Color burnColor{1, 0.25f, 0.2f, 1};
    FIELDS(ObjectPart, body, burnColor)

    void StartBurningEffect(int numberStack = 0); // the body glows, below one flame for each stack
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
    Ref<class BurningStackEffect> burningStackEffect_;
};

// A row of flames above a character's head, growing like a signal bar. It stays upright when the character
// turns. Hang "effects/burning" below the character.
class BurningStackEffect : public Renderer {
public:
    std::vector<Picture> flames;
    float distance = 0.34f; // between two flames
    FIELDS(Renderer, flames, distance)

    void ShowStack(int stack);
    void Paint(Painter& painter) override;

private:
    int stack_ = 0;
    double newest_ = 0; // when the last flame was added
};
