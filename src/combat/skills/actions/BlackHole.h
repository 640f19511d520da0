#pragma once

#include "combat/damage/AwakeningTables.h"
#include "combat/skills/actions/BaseBlackHole.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"

/// Opens where the caster stands, or where an enemy near it does.
class BlackHole : public BaseBlackHole {
public:
    struct Settings : BaseBlackHole::Settings {
        /// Otherwise at the caster.
        bool targetScan = false;
        /// The caster shows that it is at work.
        bool controlAnimator = false;
        /// With the caster's stats as they are at each cast.
        bool updateDamageProcessorValue = false;

        void Fields(FieldVisitor& fields);
    };

    BlackHole(const SkillActionGenerator& generator, const Settings& settings) : BaseBlackHole(generator, settings), _settings(settings) {}

protected:
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    const Settings& _settings;
};

/// Always with the caster's stats as they are.
class EnemyBlackHole final : public BlackHole {
public:
    using BlackHole::BlackHole;

protected:
    void UpdateValues() override;
};

/// Opens only where it finds an enemy, and is over at once where there is none.
class CadaverBlackHole : public BaseBlackHole {
public:
    CadaverBlackHole(const SkillActionGenerator& generator, const Settings& settings) : BaseBlackHole(generator, settings) {}

protected:
    void UpdateValues() override;
    Routine MainRoutine() override;
};

/// The same as an item: it grows with its awakening.
class SkillCadaverBlackHole final : public CadaverBlackHole {
public:
    struct AwakeningStats {
        std::vector<float> duration;
        std::vector<float> damageScale;
        std::vector<bool> hasExplosion;

        void Fields(FieldVisitor& fields) { fields("duration", duration)("damageScale", damageScale)("hasExplosion", hasExplosion); }
    };
    struct Settings : GrowingSettings<BaseBlackHole::Settings, AwakeningTables<AwakeningStats>> {
        int64_t GetDamageAt(int32_t level) const;
    };

    SkillCadaverBlackHole(const SkillActionGenerator& generator, const Settings& settings) : CadaverBlackHole(generator, settings), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;

private:
    const Settings& _settings;
};

class BlackHoleGenerator final : public SkillActionGeneratorT<BlackHole> {};
class EnemyBlackHoleGenerator final : public SkillActionGeneratorT<EnemyBlackHole> {};
class CadaverBlackHoleGenerator final : public SkillActionGeneratorT<CadaverBlackHole> {};
class SkillCadaverBlackHoleGenerator final : public SkillActionGeneratorT<SkillCadaverBlackHole> {};
