#pragma once
#include "foundation/prelude.h"

// Rows of `numberHigh` and one less in turn, each in the middle, like a honeycomb. It stands beside a
// vertical layout, which stacks the rows.
class TrellisLayout : public Component {
public:
    int numberHigh = 5;
    float spacingX = 0;
    FIELDS(Component, numberHigh, spacingX)

    void AddItem(Object& item);
    void Check() const override;

private:
    int count = 0;
    Ref<Object> row; // the last one
};
