#pragma once

#include "engine/scene/Component.h"

class ISkill;
class WorldUnit;

/// On a unit that stands still by itself: lets it do one thing at a time, to look at.
class TestUnit final : public Component {
public:
    WorldUnit& GetUnit() const { return *_unit; }

    /// From as far away as it can reach.
    void Attack(const WorldUnit& target);
    /// Does nothing while the skill isn't ready.
    void Cast(ISkill& skill, const WorldUnit& target);

    void OnCreate() override;

private:
    void Aim(const WorldUnit& target);

    WorldUnit* _unit = nullptr;
};
