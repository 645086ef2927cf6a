#pragma once
#include "foundation/game_action.h"

// Leads to the shop, or says when it opens.
class OpenShopAction : public GameAction {
public:
    FIELDS(GameAction)
    void Execute(Ref<Object> user, Action<> onCompleted) override;
};
