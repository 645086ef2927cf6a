#pragma once
// All events. Data files can name those of the two enums, as in "eventRegisters": ["OnFuseGear"].
#include "foundation/stat.h"

class BossBase;
class EnemyBase;
class ObjectBase;
class ShipBase;
struct GearSoftData;
struct HitInfor;

enum class GameState { None, Playing, Lose, Win, Pause, Revive };

// The data of a stat event. To remove a modifier, send the same modifier again with `isAdd` = false.
struct StatValueParam {
    StatModifier value;
    bool isAdd = false;
};

// The data of a numbered event: a stat's change, or an amount such as the season points earned.
struct NumberedEventParam : StatValueParam {
    int amount = 0;
};

struct EventKey {
    enum Numbered : int {
        OnGearInventoryChange = 10000,
        OnAllNewGearChecked,
        OnInventoryChanged,
        OnLoadHomeScene,
        OnBuyMoreEnergy,
        OnPlayConquerorMode,
        OnUpgradeGear,
        OnUpgradeShip,
        OnFuseGear,
        OnDefeatEnemy,
        OnDefeatBoss, // = 10010
        OnRevive,
        OnTake4ngel,
        OnDealWithSpaceMerchant,
        OnOpenNormalChest,
        OnOpenEliteChest,
        OnPurchaseGemChipPack,
        OnClaimMaxAfk,
        OnCompleteChallenge,
        OnLogin,
        OnClaimDailyFree, // = 10020
        OnUpgradeAbility,
        OnPurchaseDailyPacks,
        OnLevelSystemUp,
        OnChipChanged,
        OnGemChanged,
        OnEnergyChanged,
        OnMaterialChanged,
        OnPassExpChanged,
        OnLoadLogoDone,
        OnNewDay, // = 10030; daily limits have been refilled
    };

    enum StatEvent : int {
        Attack = 9000,
        Hp,
        DamageReduction,
        CritRate,
        CritDamage,
        AttackSpeed,
        BulletSpeed,
        BulletSize,
        DodgeRate,
        BurnDamage,
        BurnTime, // = 9010
        BurnStack,
        BlastDamage,
        BlastRadius,
        Healing,
        ColliderDamage,
        Exp,
        Chip,
        BlockDamage,
        RecoverHP,
        MaxEnergy, // = 9020
        DroneAttack,
        DroneHp,
        DroneFirerate,
        DroneAttackPercent,
        DroneHPPercent,
        DroneCooldown,
        DroneCritChance,
        DroneCritDamage,
        DroneDamageReduce,
        DroneBulletSpeed, // = 9030
        DroneBulletSize,
        DroneEvasion,
        DroneBurnDamagePercent,
        DroneBurnDurationPercent,
        DroneBurnStack,
        DroneBlastDamagePercent,
        DroneBlastRadiusPercent,
        DroneBlockDamage,
        DroneBlockProbibility,
        DroneLaserDuration, // = 9040
        None,
        DamagePerLevelIngame,
        HpPerlevelIngame,
        PierceStack,
        timeHoming,
        turnHoming,
        DamagePassive,
        HpPassive,
        BulletFadeTimeLife,
        Bounce, // = 9050
    };

    struct OnQuit {}; // the program ends, and the save is about to be written

    // ---- a run
    static constexpr Color kDangerLight{0.85f, 0.15f, 0.4f, 1};
    struct OnStartGame {};
    struct GameStateChangedParam {
        GameState gameState;
    };
    struct GameStartWaveParam {
        int currentWaveIndex;
    };
    struct ScoreChangedParam {
        int score, scoreNeed;
    };
    struct OnEnoughDropPoint {
        Vec2 Position;
    };
    struct OnMinibossSpawnParam {
        Ref<EnemyBase> minibossBase;
        bool isSpawn;               // false: the miniboss is gone
        Color light = kDangerLight; // the sky is tinted with this colour
    };
    struct OnBossSpawnParam {
        Ref<EnemyBase> bossBase;
        bool isSpawn;
        Color light = kDangerLight;
    };
    struct OnBossRage {
        Ref<BossBase> bossBase;
        bool isStart;
    };

    // ---- the ship in a run
    struct OnShipInitilized {
        Ref<ShipBase> ship;
    };
    struct OnShipHitDamage {
        Ref<ObjectBase> Causer;
    };
    struct OnShieldHitDamage {
        Ref<ObjectBase> Causer;
        Ref<Transform> Target;
    };
    struct OnEnergyShieldHitDamage {
        Ref<ObjectBase> Causer;
        int CurrentHP;
        Ref<Transform> Target;
    };
    struct OnAuraHitDamage {
        const HitInfor& Hit; // here `Causer` is the enemy that was hit, not the attacker
        float PercentDamage; // a share of the ship's attack: 0.5 is half of it
    };
    struct ExplosionObject {
        Vec2 Position;
        float radius;
        int Damage;
        Ref<ObjectBase> Causer;
    };

    // ---- the hangar
    struct OnSelectShip {
        int ID;
    };
    struct OnBuyShip {
        int ID;
    };
    struct OnEnhanceShip {
        int ID;
    };
    struct OnShipChange {
        int shipID;
    };
    struct OnEquipGear {};
    struct OnEnhanceGear {
        int ID;
    };
    struct OnOpenChest {
        const GearSoftData* newGear; // null if the chest had no gear
    };

    // ---- the account
    struct OnExpChange {};
    struct OnCoinChange {};
    struct OnGemChange {};
    struct OnMaxEnergyChange {};
};

template <>
inline constexpr engine::EnumRange engine::enumRange<EventKey::Numbered>{EventKey::OnGearInventoryChange, 64};
template <> inline constexpr engine::EnumRange engine::enumRange<EventKey::StatEvent>{EventKey::Attack, 64};
