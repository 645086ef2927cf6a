#pragma once
#include "foundation/prelude.h"

struct UIHelper {
    // The vertical scroll position at which `target` is in the middle of the list.
    static float GetVerticalNormalizedPositionAt(const ScrollView& list, const Rect& target);
    // Gives the element the pivot of its picture.
    static void SetSpritePivot(const Image& image) { image.Get<Rect>()->SetPivot(image.picture.Pivot()); }
};
