/*
 * Declares an action that hides its caster around a spawned strike, built to be subclassed: a
 * subclass sets the target point and can reach the spawner.
 */
#pragma once

#include "battle/units/Vanishing.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"

class DamageObjectSpawnerGenerator;
class IDamageObjectSpawner;

/// The caster vanishes, strikes from above, and stands where it struck.
class Meteor : public SkillAction {
public:
    struct Settings {
        /// Seconds.
        float disappearDelay = 0.0f;
        // Must not be null, as the constructor makes the spawner from it.
        const DamageObjectSpawnerGenerator* meteorDOSpawnerGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    Meteor(const SkillActionGenerator& generator, const Settings& settings);
    ~Meteor() override;

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;
    // Brings the caster back if the cast is cut short. After a full cast End has already been
    // called by MainRoutine.
    void CleanUp() override { _vanishing.End(); }

    IDamageObjectSpawner& GetSpawner() const { return *_meteorDOSpawner; }

    /// Subclasses aim before each cast.
    Vec3 _targetPoint{0.0f};

private:
    const Settings& _settings;
    std::unique_ptr<IDamageObjectSpawner> _meteorDOSpawner;
    Vanishing _vanishing;
};

class MeteorGenerator final : public SkillActionGeneratorT<Meteor> {};
