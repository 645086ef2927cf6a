/*
 * Runs the life cycle that characters and traps share. Initialize finds the parts and starts them,
 * Updating passes each frame on to them, and Destroy stops them until the next Initialize.
 */
#include "combat/object_base.h"
#include "combat/run.h"

COMPONENT(ObjectStat);
COMPONENT(ObjectAttack);
COMPONENT(ObjectMove);
COMPONENT(ObjectHitbox);

void ObjectBase::PreloadIngame() {
    // Looks the part up with Get, because on a template objectAttack is still unset: only
    // Initialize fills it.
    if (Ref<ObjectAttack> attack = Get<ObjectAttack>())
        attack->PreloadIngame();
}

void ObjectBase::Initialize() {
    // Every part learns its root before any part is initialised, because Owner() reads objectBase.
    // This includes parts beyond the four below.
    for (Component* part : object.Components())
        if (auto* own = As<ObjectPart>(*part))
            own->objectBase = this;
    objectStat = Get<ObjectStat>();
    objectAttack = Get<ObjectAttack>();
    objectMove = Get<ObjectMove>();
    objectHitbox = Get<ObjectHitbox>();

    objectStat->Initialize();
    objectAttack->Initialize();
    objectMove->Initialize();
    objectHitbox->Initialize();
    stateController.Initialize(States());
    // Set last, so OnFrame doesn't update a half-prepared object.
    isInitialized_ = true;
}

void ObjectBase::Updating() {
    objectMove->Updating();
    objectAttack->Updating();
    objectStat->Updating();
    objectHitbox->Updating();
    stateController.Updating();
}

void ObjectBase::Destroy() {
    if (!isInitialized_)
        return;
    // Cleared first, so a repeated or nested call returns at once.
    isInitialized_ = false;
    objectAttack->Destroy();
    objectMove->Destroy();
    objectStat->Destroy();
    objectHitbox->Destroy();
}

const StateGraph& ObjectBase::States() const {
    struct Still : StateGraph {
        Still() { In("Still"); }
    };
    return StatesOf<Still>();
}

void ObjectPart::RefuseOwner() const {
    throw BadData(GetType().name + " can't be a part of " + objectBase->GetType().name);
}

void ObjectAttack::CollisionAttack(IHitbox* victim) {
    if (!victim)
        return;
    // Contact carries no extra effects and no critical chance, only the attack value of this
    // moment.
    collisionHitInfor.SetInfor(objectBase->objectStat->atk.Value(), nullptr, objectBase);
    victim->TakeHit(collisionHitInfor, transform.Position());
}

bool ObjectHitbox::IsBlockTakeHit() const {
    // Where there is no run, State() is None, so hits are blocked there too.
    return Run::Current().State() != GameState::Playing && !Run::Current().IsTest();
}
