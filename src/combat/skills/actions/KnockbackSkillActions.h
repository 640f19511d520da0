/*
 * Declares a common knockback base and two actions on it, one striking once and one striking while
 * it moves. The base binds and refreshes the damage processor and offers Strike; the subclasses
 * add timing in MainRoutine. Their settings extend the base's, so one object serves both levels,
 * and it has to outlive the action.
 */
#pragma once

#include "battle/ai/PivotPath.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "framework/entities/EntitySpawn.h"

class IMovement;
class KnockbackEffectGenerator;

/// The caster strikes all around it, and pushes everybody away. When and how often, subclasses say.
class BaseKnockback : public SkillAction {
public:
    struct Settings {
        float knockbackRadius = 0.0f;
        int32_t knockbackPointChildIndex = 0;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;
        // Must be set, as Strike dereferences it.
        const KnockbackEffectGenerator* knockbackGenerator = nullptr;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields);
    };

protected:
    BaseKnockback(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    // Strikes at once, around the point as it is at that moment. Needs Bind to have run.
    void Strike();

private:
    const Settings& _settings;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

/// Once.
class KnockbackSkillAction final : public BaseKnockback {
public:
    struct Settings : BaseKnockback::Settings {
        /// Seconds.
        float animDelay = 0.0f;

        // Hides the base's version, which is not virtual: through a BaseKnockback::Settings
        // reference only the base's fields would be visited.
        void Fields(FieldVisitor& fields);
    };

    KnockbackSkillAction(const SkillActionGenerator& generator, const Settings& settings) : BaseKnockback(generator, settings), _settings(settings) {}

protected:
    Routine MainRoutine() override;

private:
    // The same object the base refers to, kept again with its full type to reach animDelay.
    const Settings& _settings;
};

/// Again and again, while it walks spinning from one side of a point to another.
class SpinKnockbackSkillAction final : public BaseKnockback {
public:
    struct Settings : BaseKnockback::Settings {
        PivotPath path;
        /// Seconds between two blows.
        float interval = 0.0f;
        // How many moves a cast makes; at 0 it ends without a blow.
        int32_t moveCount = 0;

        void Fields(FieldVisitor& fields);
    };

    SpinKnockbackSkillAction(const SkillActionGenerator& generator, const Settings& settings) : BaseKnockback(generator, settings), _settings(settings) {}

protected:
    Routine MainRoutine() override;

private:
    /// Who is held fast would never arrive.
    static constexpr float MAX_MOVE_TIME = 10.0f;

    // One move to the next point of the path, with its pulses; it ends on arrival or after
    // MAX_MOVE_TIME.
    Routine MoveRoutine(IMovement& movement);

    const Settings& _settings;
};

class KnockbackSkillActionGenerator final : public SkillActionGeneratorT<KnockbackSkillAction> {};
class SpinKnockbackSkillActionGenerator final : public SkillActionGeneratorT<SpinKnockbackSkillAction> {};
