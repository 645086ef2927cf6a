/*
 * Takes a kernel slot for each data asset and gives it back on destruction.
 */
#include "engine/object/asset.h"
#include "engine/object/kernel.h"

namespace engine {

DataAsset::DataAsset() {
    uint32_t slot = Kernel::TakeSlot(nullptr);
    identity_ = {slot, generations[slot]};
}

DataAsset::~DataAsset() { Kernel::GiveSlot(identity_.slot); }

const Type& DataAsset::GetType() const {
    // Built on the first call; later calls return the same object.
    static const Type root{
        "DataAsset", &typeKey<DataAsset>, nullptr, sizeof(DataAsset), 0, nullptr, {}, {}, {}, {}};
    return root;
}

} // namespace engine
