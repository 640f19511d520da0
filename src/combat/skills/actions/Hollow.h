/*
 * Declares an action that puts an AttackAgent in charge of the caster's attack, and its variant
 * for skills with awakenings. The base keeps the effective interval and scale as protected fields,
 * so that the subclass can raise or lower them in UpdateValues before MainRoutine passes them on.
 * Settings are held by reference and have to outlive the action.
 */
#pragma once

#include "battle/attacks/AttackAgent.h"
#include "battle/attacks/ExtendableAttack.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "battle/entities/EntityRef.h"
#include "combat/damage/AwakeningTables.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"

/// For a while somebody else strikes in the caster's place. Its attack has to be an ExtendableAttack.
class Hollow : public SkillAction {
public:
    struct Settings {
        /// Seconds.
        float duration = 0.0f;
        float attackInterval = 0.0f;
        /// An AttackAgent.
        EntitySpawn hollowSpawn;
        /// What its skill shows at its first level.
        int64_t damage = 0;
        float damageScale = 0.0f;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;

        void Fields(FieldVisitor& fields);
    };

    Hollow(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;
    void CleanUp() override;

    // Valid only after Bind, which creates the processor.
    IDamageProcessor& GetDamageProcessor() const { return *_damageProcessor; }

    // The values for the next agent: the settings, plus any awakening bonus. An agent already
    // spawned is not told of later changes.
    float _attackInterval = 0.0f;
    float _damageScale = 0.0f;

private:
    const Settings& _settings;
    // Shared with the agent, which is given the same processor instead of a copy.
    std::shared_ptr<IDamageProcessor> _damageProcessor;
    Ref<ExtendableAttack> _unitAttack;
    // Set only while an agent of this action is out; CleanUp empties it.
    EntityRef<AttackAgent> _attackAgent;
};

/// The same as an item: it grows with its awakening.
class SkillHollow final : public Hollow {
public:
    struct AwakeningStats {
        std::vector<float> damageScale;
        std::vector<float> attackInterval;

        void Fields(FieldVisitor& fields) { fields("damageScale", damageScale)("attackInterval", attackInterval); }
    };
    struct Settings : GrowingSettings<Hollow::Settings, AwakeningTables<AwakeningStats>> {
        // The table holds what is added to the first value: 100 damage and an entry of 30 make
        // 130. The cast does not read this number.
        int64_t GetDamageAt(int32_t level) const { return damage + tables.levelStats.damage.GetValueAt(level); }
    };

    SkillHollow(const SkillActionGenerator& generator, const Settings& settings) : Hollow(generator, settings), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;

private:
    const Settings& _settings;
};

class HollowGenerator final : public SkillActionGeneratorT<Hollow> {};
class SkillHollowGenerator final : public SkillActionGeneratorT<SkillHollow> {};
