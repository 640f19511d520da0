#pragma once

#include "combat/skills/actions/Meteor.h"
#include "combat/skills/actions/Rush.h"
#include "game/souls/SoulParts.h"
#include "game/souls/SoulStats.h"

/// A skill action of a pet, which does more the more soul the attack has bought.
template <class Action, class Tables>
class SoulSkillAction : public Action, public ISoulSkillAction {
public:
    struct Settings : Action::Settings {
        Tables tables;

        Settings() { tables.overrideAwakeningStats = false; }
        void Fields(FieldVisitor& fields) {
            Action::Settings::Fields(fields);
            tables.Fields(fields, "overrideAwakeningStatusEffectProcessors");
        }
    };

    SoulSkillAction(const SkillActionGenerator& generator, const Settings& settings) : Action(generator, settings), _settings(settings) {}

    void SetAttack(SoulAttack& attack) override { _attack = &attack; }

protected:
    const Settings& _settings;
    SoulAttack* _attack = nullptr;
};

/// The pet comes down on its target, the harder the more soul.
class SoulMeteor final : public SoulSkillAction<Meteor, SoulTables<SoulMeteorStats, AwakeningMeteorStats>> {
public:
    using SoulSkillAction::SoulSkillAction;

protected:
    void UpdateValues() override;
};

/// It charges from enemy to enemy, the more often the more soul.
class SoulRush final : public SoulSkillAction<Rush, SoulTables<SoulRushStats, AwakeningRushStats>> {
public:
    using SoulSkillAction::SoulSkillAction;

protected:
    void UpdateValues() override;
};

class SoulMeteorGenerator final : public SkillActionGeneratorT<SoulMeteor> {};
class SoulRushGenerator final : public SkillActionGeneratorT<SoulRush> {};
