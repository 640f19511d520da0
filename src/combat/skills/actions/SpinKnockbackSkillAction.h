#pragma once

#include "battle/ai/PivotPath.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "framework/entities/EntitySpawn.h"

class IMovement;
class KnockbackEffectGenerator;

/// The caster walks spinning from one side of a point to another, and strikes and pushes away everybody on its way.
class SpinKnockbackSkillAction final : public SkillAction {
public:
    struct Settings : PivotPath {
        float knockbackRadius = 0.0f;
        /// Seconds between two blows.
        float interval = 0.0f;
        int32_t moveCount = 0;
        int32_t knockbackPointChildIndex = 0;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;
        const KnockbackEffectGenerator* knockbackGenerator = nullptr;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields);
    };

    SpinKnockbackSkillAction(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    /// Who is held fast would never arrive.
    static constexpr float MAX_MOVE_TIME = 10.0f;

    Routine MoveRoutine(IMovement& movement);

    const Settings& _settings;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

class SpinKnockbackSkillActionGenerator final : public SkillActionGeneratorT<SpinKnockbackSkillAction> {};
