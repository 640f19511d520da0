/*
 * Makes a unit one enemy of a wave: scale, tag, stats and target are set at each spawn from the
 * wave's arguments and the enemy's data. Initialize builds the stats, then lets WorldUnit prepare
 * the parts. Activate listens for wounds and hands the attack its target; TearDown drops the
 * stats.
 */
#include "battle/units/WorldEnemy.h"

#include "battle/units/EnemyData.h"
#include "battle/units/IAttack.h"
#include "framework/GameTags.h"
#include "framework/ui/GameUi.h"

#include <stdexcept>

// What the interface calls their health bars.
static constexpr int DefaultEnemyOverlayId = 0;
static constexpr int BossOverlayId = 1;

WorldEnemy::WorldEnemy() = default;
WorldEnemy::~WorldEnemy() = default;

void WorldEnemy::Fields(FieldVisitor& fields) {
    WorldUnit::Fields(fields);
    fields("enemyData", _enemyData);
}

void WorldEnemy::OnCreate() {
    WorldUnit::OnCreate();
    _oldTag = GetObject().GetTag();
}

uint32_t WorldEnemy::GetId() const { return _enemyData ? _enemyData->GetId() : 0; }
IUnitStats* WorldEnemy::GetUnitStats() const { return _enemyStats.get(); }
bool WorldEnemy::IsBoss() const { return GetObject().GetTag() == GameUtils::Tags::Boss; }
// Gone while it wanted to get away, and still alive: one killed on its way out doesn't count, nor
// one without health.
bool WorldEnemy::HasEscaped() const { return _isEscaping && IsDespawned() && GetDamageable() && !GetDamageable()->IsDead(); }

void WorldEnemy::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* enemyArgs = dynamic_cast<const EnemyInitializationArgs*>(args);
    if (!enemyArgs || !_enemyData) throw std::logic_error("WorldEnemy :: it needs its data and what its wave says: " + GetObject().GetName());
    _isEscaping = false;
    _scaleType = enemyArgs->ScaleType;
    GetTransform().SetLocalScale(Vec3(GetScaleOf(_scaleType)));
    // Set at each spawn, since the object may have been a boss in its last life: Large gives scale
    // 3 and the boss tag, another size the authored tag.
    GetObject().SetTag(_scaleType == EUnitScaleType::Large ? std::string(GameUtils::Tags::Boss) : _oldTag);

    _enemyStats = std::make_unique<EnemyStats>(CloneFields(_enemyData->GetBaseStats()));
    _enemyStats->Override(enemyArgs->OverrideStats.get());
    _enemyStats->Initialize();
    _target = enemyArgs->Target;
    WorldUnit::Initialize(instanceId, game, args);

    // Those without one from the start get it with their first wound; bosses don't.
    _hasOverlay = _createOverlayOnInitialize || !IsBoss();
    if (_createOverlayOnInitialize) CreateOverlay(IsBoss() ? BossOverlayId : DefaultEnemyOverlayId);
}

void WorldEnemy::Activate() {
    WorldUnit::Activate();
    // Later wounds call this too, but only the first can create the bar. A boss that started
    // without one has _hasOverlay false and gets none.
    if (GetDamageable()) _healthChanged = GetDamageable()->OnHealthChangedEvent.Add([this](int64_t) { CreateOverlay(DefaultEnemyOverlayId); });
    if (GetAttackable()) GetAttackable()->SetTarget(_target.Get());
}

void WorldEnemy::Deactivate() {
    WorldUnit::Deactivate();
    _healthChanged.Reset();
}

void WorldEnemy::TearDown() {
    // The base still calls Destroy on the stats, so they are freed only afterwards.
    WorldUnit::TearDown();
    _enemyStats.reset();
}
