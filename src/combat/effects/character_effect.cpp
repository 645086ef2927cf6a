/*
 * Colours a character's sprites and paints the flames above it. A hit reaches the flash through
 * the hitbox's onTakeHit event, and Updating counts the frames until it is cleared. The warning
 * glow is a separate, endless tween that drives SetColor, so flash and glow can overlap. The
 * flames have no link to either: they follow the stack count last given to ShowStack.
 */
#include "combat/effects/character_effect.h"
#include "combat/character_hitbox.h"
#include "engine/draw/painter.h"

COMPONENT(CharacterEffect);
COMPONENT(BurningStackEffect);

void CharacterEffect::OnCreate() {
    if (body.empty())
        for (const Ref<Sprite>& sprite : object.AllInChildren<Sprite>())
            if (sprite->blend == Blend::Normal)
                body.push_back(sprite);
}

void CharacterEffect::Initialize() {
    SetFlash(0);
    Get<CharacterHitbox>()->onTakeHit.Add(this, [this] {
        // A new hit during a flash starts the count again, so quick hits merge into one longer
        // flash.
        flashFrames_ = 3;
        SetFlash(0.6f);
    });
}

void CharacterEffect::Updating() {
    if (flashFrames_ == 0)
        return;
    --flashFrames_;
    if (flashFrames_ == 0)
        SetFlash(0);
}

void CharacterEffect::SetFlash(float flash) {
    for (const Ref<Sprite>& part : body)
        part->flash = flash;
}

void CharacterEffect::StartBurningEffect() {
    // Otherwise a second start would leave two tweens setting the same colour.
    burning_.Kill();
    burning_ =
        Tween::Value(*this, 0, 1, 0.1f, {this, &CharacterEffect::SetColor}).Loops(-1, Tween::BackAndForth);
}

void CharacterEffect::EndBurningEffect() {
    if (!burning_.Active())
        return;
    burning_.Kill();
    // The tween can be stopped halfway, which would leave the body tinted.
    SetColor(0);
}

void CharacterEffect::SetColor(float burning) {
    for (const Ref<Sprite>& part : body)
        part->color = Lerp({}, burnColor, burning);
}

// ---- flames -----------------------------------------------------------------------------------------------

void BurningStackEffect::ShowStack(int stack) {
    // Only a rising count restarts the drop; losing a stack doesn't move the flames that stay.
    if (stack > stack_)
        newest_ = Clock::now;
    stack_ = stack;
    SetEnabled(stack > 0);
}

void BurningStackEffect::Paint(Painter& painter) {
    const Transform& wearer = body ? *body : object.Parent()->transform;
    const Vec2 head = wearer.Position() + transform.LocalPosition() * wearer.Scale();
    const float scale = size * wearer.Scale().x;
    // The cap keeps the picture index below from going under zero, and with no pictures nothing is
    // painted.
    const int count = std::min(stack_, int(flames.size()));
    for (int i = 0; i < count; ++i) {
        // Steps from the middle: three flames get -1, 0 and 1, four get -1.5, -0.5, 0.5 and 1.5.
        // The cast below drops the fraction, so the two inner flames of four share the last
        // picture.
        const float aside = float(i) - float(count - 1) / 2;
        // The tallest flame burns in the middle.
        const Picture& flame = flames[flames.size() - 1 - size_t(std::abs(aside))];
        // Stretches the height between 0.92 and 1.08; `i * 2` keeps neighbours out of step.
        const float lick = 1 + 0.08f * float(std::sin(Clock::now * 17 + i * 2));
        // The newest flame drops in from above.
        const float toCome = i == count - 1 ? 1 - Clamp01(float(Clock::now - newest_) / 0.2f) : 0;
        Place place;
        // Outer flames sit lower, by 0.04 at one step and 0.16 at two, which forms an arc.
        place.position = head + Vec2{aside * distance, 0.3f * toCome - 0.04f * aside * aside} * scale;
        place.Turn(-lean * aside);
        const float grown = scale * (1 + 0.4f * toCome);
        painter.Picture(flame, place, flame.Size() / kDrawingUnits * Vec2{grown, grown * lick}, {});
    }
}
