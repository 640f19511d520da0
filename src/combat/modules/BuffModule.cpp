/*
 * Runs a cycle that waits, buffs the scanned targets, waits again and takes the buffs back. Each
 * buff is kept with its stat, its visual effect and a subscription, so that it can end early when
 * its target despawns. CleanUp ends those still on.
 */
#include "combat/modules/BuffModule.h"

#include "progression/stats/IUnitStats.h"
#include "progression/stats/UnitStatCollection.h"
#include "progression/stats/UnitStatModifier.h"

void BuffModule::Settings::Fields(FieldVisitor& fields) {
    fields("interval", interval)("buffStatName", buffStatName)("buffStatModifierOperator", buffStatModifierOperator)("buffValue", buffValue);
    fields("buffDuration", buffDuration)("casterVfxSpawn", casterVfxSpawn)("targetVfxSpawn", targetVfxSpawn);
}

Routine BuffModule::MainRoutine() {
    const float interval = GetInterval();
    co_await Seconds(interval);
    const float duration = GetBuffDuration();
    while (true) {
        AddBuff(ScanTargets());
        co_await Seconds(duration);
        RemoveBuff();
        // Only the rest of the interval: with 10 seconds and a duration of 4, buffs begin at 10,
        // end at 14 and begin again at 20.
        co_await Seconds(interval - duration);
    }
}

void BuffModule::AddBuff(const std::vector<WorldUnit*>& targets) {
    _casterVfx = ShowOn(GetUnit(), _settings.casterVfxSpawn);
    for (WorldUnit* target : targets) {
        IUnitStats* stats = target->IsDespawned() ? nullptr : target->GetUnitStats();
        UnitStat* stat = stats ? stats->GetStatCollection().GetStatByName(_settings.buffStatName) : nullptr;
        if (!stat) continue;
        stat->AddModifier(std::make_shared<UnitStatModifier>(_settings.buffStatModifierOperator, GetBuffValue(), this));
        // A deque keeps references to its elements valid when more are added at the end. The
        // handler below relies on that, as it holds this one.
        Buff& buff = _activeBuffs.emplace_back(stat, ShowOn(*target, _settings.targetVfxSpawn));
        // Its stats or its object may serve on in another life.
        buff.targetDespawned = target->OnDespawnedEvent.Add([this, &buff](WorldGameEntity&) { Remove(buff); });
    }
}

void BuffModule::Remove(Buff& buff) {
    buff.targetDespawned.Reset();
    // The exchange empties the stat first. An entry stays in the list after its target has
    // despawned, so RemoveBuff comes by again and must find nothing to remove.
    if (UnitStat* stat = std::exchange(buff.stat, nullptr).Get()) stat->RemoveModifierFrom(this);
    End(buff.vfx);
}

void BuffModule::RemoveBuff() {
    End(_casterVfx);
    for (Buff& buff : _activeBuffs) Remove(buff);
    _activeBuffs.clear();
}
