/*
 * Draws a lightning through a row of targets and hurts all of them at a shared interval. _struck
 * holds the targets in the order of the jumps, and entry i belongs to chain i, so there are never
 * more of them than chains. SetTarget adds the first, ChainRoutine searches for the others,
 * OnUpdate redraws the row and OnFixedUpdate deals the damage.
 */
#include "combat/beams/ChainLightning.h"

#include "battle/damage/IDamageProcessor.h"
#include "combat/beams/Chain.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

#include <algorithm>

void ChainLightning::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("delay", _delay)("duration", _duration)("damageInterval", _damageInterval)("castingPoint", _castingPoint);
    fields("chains", _chains)("scanRadius", _scanRadius)("runRoutineOnActivated", _runRoutineOnActivated);
}

void ChainLightning::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldGameEntity::Initialize(instanceId, game, args);
    // The cast is to a reference, so args of another type throw std::bad_cast; args must not be
    // null.
    Initialize(dynamic_cast<const LightningInitializationArgs&>(*args));
}

void ChainLightning::Initialize(const LightningInitializationArgs& args) {
    _args = args;
    // With 3 chains there are 4 slots, while at most 2 targets are struck whenever ChainRoutine
    // scans.
    _scanCols.resize(_chains.size() + 1);
}

void ChainLightning::Activate() {
    WorldGameEntity::Activate();
    _struck.clear();
    // The first damage does not wait for an interval.
    _nextDamageTime = Time::Now();
    if (_runRoutineOnActivated) StartRoutine(ChainRoutine());
}

void ChainLightning::Deactivate() {
    WorldGameEntity::Deactivate();
    StopAllRoutines();
    for (const Ref<Chain>& chain : _chains) chain->Deactivate();
}

void ChainLightning::AddChain(IDamageable& target) {
    // Each target needs a chain of its own; once all are in use, another one is ignored.
    if (_struck.size() >= _chains.size()) return;
    const Vec3 position = target.GetUnit().GetTransform().GetPosition();
    _chains.at(_struck.size())->Activate();
    _struck.push_back({&target, position, Vec2(position)});
    // Places the new chain at once, so that it is not seen where it lay before.
    OnUpdate();
}

bool ChainLightning::IsExistInChain(const IDamageable& target) const {
    return std::any_of(_struck.begin(), _struck.end(), [&target](const Struck& struck) { return struck.target.Get() == &target; });
}

IDamageable* ChainLightning::FindNext() {
    if (_struck.empty()) return nullptr;
    // The circle lies where the last one was struck, even if that one has walked on since. Only
    // the first count entries of _scanCols belong to this scan.
    const size_t count = Physics::Get().FindAllInCircle(_struck.back().struckAt, _scanRadius, _args.targetMask, _scanCols);
    for (size_t i = 0; i < count; ++i) {
        auto* target = _scanCols[i]->GetObject().GetComponent<IDamageable>();
        // The first one in the order of the scan is taken, not the nearest; skipping the struck
        // keeps the lightning from jumping back.
        if (target && !IsExistInChain(*target)) return target;
    }
    return nullptr;
}

// With 3 chains, a delay of 0.2 and a duration of 1, two jumps and the wait after them take about
// 1.4 seconds. If nobody is near the first target, it ends after about 1.2.
Routine ChainLightning::ChainRoutine() {
    while (_struck.size() < _chains.size()) {
        co_await Seconds(_delay);
        co_await NextFixedStep();
        IDamageable* next = FindNext();
        if (!next) break;
        AddChain(*next);
    }
    co_await Seconds(_duration);
}

void ChainLightning::OnUpdate() {
    Vec3 start = (_castingPoint ? *_castingPoint : GetObject()).GetTransform().GetPosition();
    for (size_t i = 0; i < _struck.size(); ++i) {
        Struck& struck = _struck[i];
        // A target that is gone keeps its last position, so the row does not break.
        if (const IDamageable* target = struck.target.Get()) struck.position = target->GetUnit().GetTransform().GetPosition();
        _chains[i]->Connect(start, struck.position);
        start = struck.position;
    }
}

void ChainLightning::OnFixedUpdate() {
    if (!Time::IsPast(_nextDamageTime)) return;
    _nextDamageTime = Time::Now() + _damageInterval;
    // A hit may end the battle, and this lightning with it.
    for (size_t i = 0; i < _struck.size() && IsRunning(); ++i) {
        if (IDamageable* target = _struck[i].target.Get()) _args.damageProcessor->ProcessDamage(*target);
    }
}
