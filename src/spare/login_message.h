#pragma once
// Nothing uses this yet: there is only one save, on this machine.
#include "ui/frames/confirm_popup.h"

// Asks whether another save shall replace the one in use. After a yes, the home scene loads anew to show it.
struct LoginMessage {
    static void Show(std::string content, Action<> onConfirm, Action<> onCancel);
};
