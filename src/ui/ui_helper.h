#pragma once
#include "foundation/prelude.h"

struct UIHelper {
    // Where to scroll to so that `target` comes to the middle: list->SetNormalizedPosition({0, this}).
    static float GetVerticalNormalizedPositionAt(const ScrollView& list, const Rect& target);
    // So that the picture turns around its own pivot.
    static void SetSpritePivot(const Image& image) { image.Get<Rect>()->SetPivot(image.picture.Pivot()); }
};
