#pragma once

#include "combat/skills/actions/Meteor.h"
#include "combat/skills/actions/Rush.h"
#include "game/souls/SoulParts.h"
#include "game/souls/SoulStats.h"

/// A pet that comes down on its target, the harder the more soul it has bought.
class SoulMeteor final : public Meteor, public ISoulSkillAction {
public:
    struct Settings : Meteor::Settings {
        SoulTables<SoulMeteorStats, AwakeningMeteorStats> tables;

        Settings() { tables.overrideAwakeningStats = false; }
        void Fields(FieldVisitor& fields);
    };

    SoulMeteor(const SkillActionGenerator& generator, const Settings& settings) : Meteor(generator, settings), _settings(settings) {}

    void SetAttack(SoulAttack& attack) override { _attack = &attack; }

protected:
    void UpdateValues() override;

private:
    const Settings& _settings;
    SoulAttack* _attack = nullptr;
};

/// A pet that charges from enemy to enemy, the more often the more soul it has bought.
class SoulRush final : public Rush, public ISoulSkillAction {
public:
    struct Settings : Rush::Settings {
        SoulTables<SoulRushStats, AwakeningRushStats> tables;

        Settings() { tables.overrideAwakeningStats = false; }
        void Fields(FieldVisitor& fields);
    };

    SoulRush(const SkillActionGenerator& generator, const Settings& settings) : Rush(generator, settings), _settings(settings) {}

    void SetAttack(SoulAttack& attack) override { _attack = &attack; }

protected:
    void UpdateValues() override;

private:
    const Settings& _settings;
    SoulAttack* _attack = nullptr;
};

class SoulMeteorGenerator final : public SkillActionGeneratorT<SoulMeteor> {};
class SoulRushGenerator final : public SkillActionGeneratorT<SoulRush> {};
