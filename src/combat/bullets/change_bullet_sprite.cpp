/*
 * Counts down deltaChange in frame time and then changes the picture of the object's Sprite; Check
 * rejects an empty list, because Change takes a remainder by its size.
 */
#include "combat/bullets/change_bullet_sprite.h"

COMPONENT(ChangeBulletSprite);

void ChangeBulletSprite::Check() const {
    if (sprites.empty())
        throw BadData("needs at least one picture");
}

void ChangeBulletSprite::OnStart() {
    sprite_ = Get<Sprite>();
    countdown_ = deltaChange;
}

void ChangeBulletSprite::OnFrame() {
    countdown_ -= Clock::delta;
    if (countdown_ > 0)
        return;
    countdown_ = deltaChange;
    Change();
}

void ChangeBulletSprite::Change() {
    if (sprites.size() == 1) {
        sprite_->flipX = !sprite_->flipX;
        return;
    }
    size_t next = (currentIndex_ + 1) % sprites.size();
    // With 4 pictures and index 2, steps of 1, 2 and 3 lead to 3, 0 and 1. A step of 4 would lead
    // back to 2.
    if (random) // any picture except the current one
        next = (currentIndex_ + size_t(Random::Range(1, int(sprites.size())))) % sprites.size();
    currentIndex_ = next;
    sprite_->picture = sprites[next];
}
