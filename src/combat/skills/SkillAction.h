#pragma once

#include "engine/core/Ref.h"
#include "progression/skills/ISkillAction.h"
#include "progression/skills/ISkillCaster.h"

#include <memory>
#include <vector>

class SkillActionGenerator;

/// Base of everything that skills do. It knows how one run begins, what comes before it, and that its skill hears of its
/// end whatever happened in between; subclasses do the work:
///
///     void Meteor::Bind(WorldUnit& unit)      its spawners and processors learn whose they are
///     void Meteor::UpdateValues()             right before each run: damage, level, awakening
///     Routine Meteor::MainRoutine()           the work itself
///     void Meteor::CleanUp()                  takes away what shall not outlast it
///
/// What it does may end the battle, and with it skill and caster. The action itself stays until the running stretch is
/// over; after a hit, the routine asks for nothing but its own members.
class SkillAction : public ISkillAction, public std::enable_shared_from_this<SkillAction> {
public:
    void SetSkill(ISkill* skill) override { _skill = skill; }
    void SetCaster(ISkillCaster* caster) final;
    /// Does nothing while it runs.
    void Invoke() final;
    void Finish() final;

    bool IsRunning() const;

protected:
    enum class ERuns {
        OneAtATime,
        /// A new one may begin while others go on. These must keep what they work with inside their routine.
        Overlapping,
    };

    explicit SkillAction(const SkillActionGenerator& generator, ERuns runs = ERuns::OneAtATime) : _generator(generator), _runsKind(runs) {}

    /// The skill is there already. Comes again with each caster, also with the same one.
    virtual void Bind(WorldUnit& unit) {}
    virtual void UpdateValues() {}
    virtual Routine MainRoutine() = 0;
    /// At the end of a run, and whenever somebody finishes the action, also one that isn't running.
    virtual void CleanUp() {}

    /// The motion of a skill that lasts. It ends with the action at the latest.
    void SetSkillLoop(bool isLooping);

    ISkill& GetSkill() const { return *_skill; }
    ISkillCaster& GetCaster() const { return *_caster; }
    WorldUnit& GetUnit() const { return _caster->GetUnit(); }

private:
    static Routine RunToEnd(std::shared_ptr<SkillAction> self, uint32_t finishes);
    Routine CreateMissingPools();

    const SkillActionGenerator& _generator;
    ERuns _runsKind;
    ISkill* _skill = nullptr;
    Ref<ISkillCaster> _caster;
    std::vector<RoutineHandle> _runs;
    bool _isLooping = false;
    /// How often it was finished: a run that was cut off tells nobody of its end.
    uint32_t _finishes = 0;
};
