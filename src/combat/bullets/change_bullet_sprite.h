#pragma once
#include "foundation/prelude.h"

// Shows a bullet's pictures in turn. A single picture alternates with its mirror image.
class ChangeBulletSprite : public Component {
public:
    std::vector<Picture> sprites;
    bool random = false;
    float deltaChange = 0.07f; // seconds
    FIELDS(Component, sprites, random, deltaChange)

    void Check() const override;
    void OnStart() override;
    void OnFrame() override;

private:
    void Change();
    Ref<Sprite> sprite_;
    float countdown_ = 0;
    size_t currentIndex_ = 0;
};
