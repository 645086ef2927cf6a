/*
 * Relies on ShowPanel to handle a shop that is still locked.
 */
#include "economy/open_shop_action.h"
#include "economy/toolbar_scaler.h"

ASSET(OpenShopAction);

void OpenShopAction::Execute(Ref<Object>, Action<>) {
    ToolbarScaler::Instance()->ShowPanel(ToolBarType::Shop);
}
