#include "combat/view/text_ingame.h"

COMPONENT(TextIngame);

void TextIngame::Show(std::string_view content) {
    txtContent->Set(content);
    txtContent->color.a = 1;
    transform.SetLocalScale(0.5f);
    Tween::Scale(transform, {1, 1}, 0.12f).Ease(Ease::OutBack);
    Tween::Y(transform, transform.Position().y + rise, duration).Ease(Ease::OutCubic);
    Tween::Fade(*txtContent, 0, duration * 0.4f).Delay(duration * 0.6f).OnComplete([self = Ref(this)] {
        Recycle(self);
    });
}
