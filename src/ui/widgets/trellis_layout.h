#pragma once
#include "foundation/prelude.h"

// Arranges items like a honeycomb: rows of `numberHigh` items alternate with centred rows that have one item
// less. The object also needs a vertical layout, which stacks the rows.
class TrellisLayout : public Component {
public:
    int numberHigh = 5;
    float spacingX = 0;
    FIELDS(Component, numberHigh, spacingX)

    void AddItem(Object& item);
    void Check() const override;

private:
    int count_ = 0;
    Ref<Object> row_; // the last row
};
