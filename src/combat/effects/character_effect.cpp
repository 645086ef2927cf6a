#include "combat/effects/character_effect.h"
#include "combat/character_hitbox.h"
#include "engine/draw/painter.h"

COMPONENT(CharacterEffect);
COMPONENT(BurningStackEffect);

void CharacterEffect::OnCreate() {
    burningStackEffect_ = object.GetInChildren<BurningStackEffect>();
    if (body.empty())
        for (const Ref<Sprite>& sprite : object.AllInChildren<Sprite>())
            if (sprite->blend == Blend::Normal)
                body.push_back(sprite);
}

void CharacterEffect::Initialize() {
    SetFlash(0);
    Get<CharacterHitbox>()->onTakeHit.Add(this, [this] {
        flashFrames_ = 3; // including this frame
        SetFlash(0.6f);
    });
}

void CharacterEffect::Updating() {
    if (flashFrames_ && !--flashFrames_)
        SetFlash(0);
}

void CharacterEffect::SetFlash(float flash) {
    for (const Ref<Sprite>& part : body)
        part->flash = flash;
}

void CharacterEffect::StartBurningEffect(int numberStack) {
    if (burningStackEffect_)
        burningStackEffect_->ShowStack(numberStack);
    burning_.Kill();
    burning_ =
        Tween::Value(*this, 0, 1, 0.1f, {this, &CharacterEffect::SetColor}).Loops(-1, Tween::BackAndForth);
}

void CharacterEffect::EndBurningEffect() {
    if (!burning_.Active())
        return;
    burning_.Kill();
    SetColor(0);
    if (burningStackEffect_)
        burningStackEffect_->ShowStack(0);
}

void CharacterEffect::SetColor(float burning) {
    for (const Ref<Sprite>& part : body)
        part->color = Lerp({}, burnColor, burning);
}

// ---- flames -----------------------------------------------------------------------------------------------

void BurningStackEffect::ShowStack(int stack) {
    if (stack > stack_)
        newest_ = Clock::now;
    stack_ = stack;
    SetEnabled(stack > 0);
}

void BurningStackEffect::Paint(Painter& painter) {
    const Transform& body = object.Parent()->transform;
    Place place;
    place.position = body.Position() + transform.LocalPosition() * body.Scale();
    int count = std::min(stack_, int(flames.size()));
    place.position.x -= distance * float(count - 1) / 2;
    for (int i = 0; i < count; ++i) {
        float lick = 1 + 0.08f * float(std::sin(Clock::now * 17 + i * 2)); // out of step
        // The newest one drops in.
        float toCome = i == count - 1 ? 1 - Clamp01(float(Clock::now - newest_) / 0.2f) : 0;
        float size = 1 + 0.4f * toCome;
        Place flame = place;
        flame.position.y += 0.3f * toCome;
        painter.Picture(flames[size_t(i)], flame,
                        flames[size_t(i)].Size() / kDrawingUnits * Vec2{size, size * lick}, {});
        place.position.x += distance;
    }
}
