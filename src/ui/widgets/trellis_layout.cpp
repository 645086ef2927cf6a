#include "ui/widgets/trellis_layout.h"

COMPONENT(TrellisLayout);

void TrellisLayout::Check() const {
    if (numberHigh < 2)
        throw BadData("numberHigh must be 2 or more");
}

void TrellisLayout::AddItem(Object& item) {
    int place = count_++ % (2 * numberHigh - 1); // the place within a pair of rows, a long and a short one
    if (place == 0 || place == numberHigh) {
        row_ = Object::New("row", &object);
        row_->Add<Rect>();
        Ref<LayoutGroup> layout = row_->Add<LayoutGroup>();
        layout->kind = LayoutGroup::Horizontal;
        layout->spacing.x = spacingX;
        layout->fitWidth = layout->fitHeight = true;
    }
    item.SetParent(row_.Find(), false);
}
