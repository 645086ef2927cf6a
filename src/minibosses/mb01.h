#pragma once
#include "minibosses/miniboss_base.h"

// MB01, the twins: they roam about and hurt whoever they touch. When one dies, its halves roam on.
class MB01Base : public MinibossBase {
public:
    Template<MinibossBase> mbChild; // none: it just dies
    int childCount = 2, childHP = 1100, childDamage = 80;
    FIELDS(MinibossBase, mbChild, childCount, childHP, childDamage)

    void PreloadIngame() override;
    void Die() override;

private:
    void SpawnChild();
};

class MB01Attack : public MinibossAttack {
public:
    FIELDS(MinibossAttack)
    const StateGraph& States() const override;
};
