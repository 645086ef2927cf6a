/*
 * Drives parts of a boss from the keyboard: one key arms the shield nodes and sends them at the
 * ship in turn, the other spawns a gun unit that fights at once.
 */
#include "debug/b14_test.h"
#include "combat/ship/ship_base.h"
#include "engine/platform/application.h"

COMPONENT(B14Test);

void B14Test::OnFrame() {
    if (Keyboard::Down("H"))
        CallChild();
    if (Keyboard::Down("G"))
        if (Ref<ShipBase> ship = GameLoader::Instance()->ship)
            SendNode(ship->transform.Position());
}

void B14Test::SendNode(Vec2 target) {
    if (i_ == 0)
        for (const Ref<B14MiniShieldMove>& node : e)
            node->Get<MiniShieldBase>()->Arm(hp, atk, 0, {});
    ++i_;
    // Once the index has passed the last node, further presses send nothing.
    if (i_ < e.size())
        e[i_]->MoveAttack(target, 3);
}

void B14Test::CallChild() const {
    Vec2 place = BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.85f});
    Ref<B14ChildBase> unit = GameLoader::Instance()->SpawnEnemy<B14ChildBase>(child, place);
    if (!unit)
        return;
    unit->SetInfo(hp, atk);
    unit->Initialize();
    // It moves four units down from where it appeared.
    unit->Get<B14ChildMove>()->StartTargetPosition(place + kDown * 4);
    unit->Get<B14ChildAttack>()->Fight();
}
