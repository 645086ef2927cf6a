#pragma once
// Nothing in the game uses this file yet, because there is only one save, on this machine.
#include "ui/frames/confirm_popup.h"

// Asks the player whether another save should replace the present one. If he agrees, the home scene loads
// again to show it.
struct LoginMessage {
    static void Show(std::string content, Action<> onConfirm, Action<> onCancel);
};
