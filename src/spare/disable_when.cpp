/*
 * DisableWhen checks at each enabling, so an unwanted object hides again. The button is checked in
 * OnStart.
 */
#include "spare/disable_when.h"
#include "ui/widgets/button_base.h"

COMPONENT(DisableWhen);
COMPONENT(DisableButtonWhen);

void DisableWhen::OnEnable() {
    if (Unwanted())
        object.SetActive(false);
}

void DisableButtonWhen::OnStart() {
    if (Ref<ButtonBase> button = Get<ButtonBase>(); button && Unwanted())
        button->SetState(false);
}
