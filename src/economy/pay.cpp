/*
 * Shows prices and takes payments. Pay checks the whole price before it removes anything, so a
 * refusal costs nothing.
 */
#include "economy/pay.h"
#include "economy/inventory.h"
#include "ui/frames/frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/lockbar_notify.h"
#include "ui/widgets/text_color_system.h"

void ShowPrice(const ItemStack& price, ButtonExplorer& button) {
    button.titleText->Get<TextColorSystem>()->SetData(price.a, CurrencyType(price.i));
    button.SetIconSprite(price.GetItem()->icon);
}

bool Pay(const ItemStack& price, std::string_view position, const Component& button) {
    if (Inventory::Instance()->Enough(price)) {
        Inventory::Instance()->Remove(price, position);
        return true;
    }
    // Searches up from the button to its frame, then down for the message bar, so the button must
    // sit in a frame that has one.
    button.object.GetInParents<Frame>()
        ->object.GetInChildren<LockbarNotify>()
        ->SetOriginPos(button.transform.Position() - kUp)
        .SetContent("Insufficient Resources")
        .Show();
    return false;
}
