/*
 * Starts an action's runs as routines on the caster and sees each one to its end: values are
 * updated, missing pools made, then MainRoutine is awaited. A run carries the value that _finishes
 * had when it began. Finish raises that counter, so a run from before it knows that its end was
 * told already. Without a caster, Invoke starts no run and just raises the event.
 */
#include "combat/skills/SkillAction.h"

#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Log.h"
#include "framework/entities/PoolManager.h"
#include "progression/skills/SkillActionGenerator.h"

#include <algorithm>

void SkillAction::SetCaster(ISkillCaster* caster) {
    _caster = caster;
    if (caster) Bind(caster->GetUnit());
}

bool SkillAction::IsRunning() const { return std::any_of(_runs.begin(), _runs.end(), [](const RoutineHandle& run) { return run.IsRunning(); }); }

void SkillAction::Invoke() {
    if (_runsKind == ERuns::OneAtATime && IsRunning()) return;
    // Its skill waits for an end.
    if (!_caster) return OnFinishedEvent();

    // Held here too, since the first stretch may cost the action its last other owner while
    // members are still read below.
    const std::shared_ptr<SkillAction> self = shared_from_this();
    const uint32_t finishes = _finishes;
    RoutineHandle run = _caster->StartRoutine(RunToEnd(self, finishes));
    std::erase_if(_runs, [](const RoutineHandle& other) { return !other.IsRunning(); });
    // It may have been finished before it could be stopped.
    if (finishes != _finishes) run.Stop();
    else if (run.IsRunning()) _runs.push_back(std::move(run));
}

// Static, with its own shared pointer, so that the action lives as long as the routine's frame.
Routine SkillAction::RunToEnd(std::shared_ptr<SkillAction> self, uint32_t finishes) {
    try {
        self->UpdateValues();
        co_await self->CreateMissingPools();
        co_await self->MainRoutine();
    } catch (...) {
        Log::CaughtError("SkillAction");
    }
    // Begun at 0 and finished from outside, the counter is now 1: Finish has raised the event, and
    // going on would tell the same end twice.
    if (finishes != self->_finishes) co_return;
    if (self->_runsKind == ERuns::OneAtATime) self->Finish();
    else self->OnFinishedEvent();
}

void SkillAction::Finish() {
    ++_finishes;
    // The list is emptied before the loop, so nothing that Stop sets off can change it meanwhile.
    for (RoutineHandle& run : std::exchange(_runs, {})) run.Stop();
    if (_isLooping && _caster) SetSkillLoop(false);
    CleanUp();
    OnFinishedEvent();
}

void SkillAction::SetSkillLoop(bool isLooping) {
    _isLooping = isLooping;
    IAnimator& animator = GetUnit().GetAnimator();
    animator.SetLoop("LoopSkill", isLooping);
    animator.SetState(isLooping ? EAnimatorState::Skill : EAnimatorState::Idle);
}

Routine SkillAction::CreateMissingPools() {
    // Asked each time: a change of world takes the pools away, and a skill of the hero lives on.
    std::vector<PoolPreset> missing;
    for (const PoolPreset& preset : _generator.GetPoolPresets()) {
        if (!PoolManager::GetInstance().GetPool(preset.referenceGo.guid)) missing.push_back(preset);
    }
    if (missing.empty()) co_return;
    try {
        co_await PoolManager::GetInstance().CreatePoolsAsync(std::move(missing));
    } catch (...) {
        // The failure ends here, so MainRoutine still runs, without these pools.
        Log::CaughtError("SkillAction :: pools");
    }
}
