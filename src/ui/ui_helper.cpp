/*
 * Works out where to scroll a list so that a given entry sits in its middle.
 */
#include "ui/ui_helper.h"

float UIHelper::GetVerticalNormalizedPositionAt(const ScrollView& list, const Rect& target) {
    const Rect& view = list.viewport ? *list.viewport : *Rect::Of(list.object);
    float now = list.NormalizedPosition().y;
    float hidden = list.content->BoxIn(view.transform).Size().y - view.Height();
    float off = view.LocalBox().Middle().y - target.BoxIn(view.transform).Middle().y;
    // With 200 units hidden, a target 50 below the middle lowers `now` by 0.25.
    return hidden > 0 ? Clamp01(now - off / hidden) : now;
}
