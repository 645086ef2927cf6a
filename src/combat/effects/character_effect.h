#pragma once
#include "combat/object_base.h"

// Makes a character's body flash at every hit, and glow while the character is about to explode.
class CharacterEffect : public ObjectPart {
public:
    std::vector<Ref<Sprite>> body; // the sprites that flash and glow; if empty, all with Blend::Normal
    Color burnColor{1, 0.25f, 0.2f, 1};
    FIELDS(ObjectPart, body, burnColor)

    void StartBurningEffect(); // makes the body glow as a warning; not related to BurnEffect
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

// Flames on the head of a burning character. To use them, add the template "effects/burning" as a child of
// the character, at the place of its head.
class BurningStackEffect : public Renderer {
public:
    Ref<Transform> body; // the flames follow this object or, if it is empty, the parent
    std::vector<Picture> flames;
    float size = 1;
    float distance = 0.34f; // between neighbouring flames
    float lean = 12;        // degrees between neighbouring flames
    FIELDS(Renderer, body, flames, size, distance, lean)

    void ShowStack(int stack); // shows one flame for each stack
    void Paint(Painter& painter) override;

private:
    int stack_ = 0;
    double newest_ = 0; // when the last flame was added
};
