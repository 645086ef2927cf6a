#include "economy/pay.h"
#include "economy/inventory.h"
#include "ui/frames/frame.h"
#include "ui/widgets/lockbar_notify.h"

bool Pay(const ItemStack& price, std::string_view position, const Component& button) {
    if (Inventory::Instance()->Enough(price)) {
        Inventory::Instance()->Remove(price, position);
        return true;
    }
    button.object.GetInParents<Frame>()
        ->object.GetInChildren<LockbarNotify>()
        ->SetOriginPos(button.transform.Position() - kUp)
        .SetContent("Insufficient Resources")
        .Show();
    return false;
}
