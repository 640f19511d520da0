#pragma once

#include "game/souls/SoulAttack.h"

#include <stdexcept>

/// What a spawner is besides when it serves a soul attack.
class ISoulDamageObjectSpawner {
public:
    virtual ~ISoulDamageObjectSpawner() = default;

    /// It takes the unit from there.
    virtual void SetAttack(SoulAttack& attack) = 0;
    /// Before each attack: damage, and what soul and awakening add.
    virtual void UpdateValues() = 0;
};

/// What a launcher is besides when it serves a soul attack.
class ISoulProjectileLauncher {
public:
    virtual ~ISoulProjectileLauncher() = default;

    /// It takes unit and launch point from there.
    virtual void SetAttack(SoulAttack& attack) = 0;
    /// Before each attack: damage, target, and what soul and awakening add.
    virtual void UpdateValues() = 0;
};

/// What a skill action is besides when a soul attack casts it. As every action it learns its values before each run.
class ISoulSkillAction {
public:
    virtual ~ISoulSkillAction() = default;

    virtual void SetAttack(SoulAttack& attack) = 0;
};

/// The side of a spawner or launcher that serves this attack from now on. Throws where its data made another kind.
template <class SoulPart, class Part>
SoulPart& RequireSoulPart(Part* part, SoulAttack& attack) {
    auto* soulPart = dynamic_cast<SoulPart*>(part);
    if (!soulPart) throw std::logic_error("SoulAttack :: its data is for other attacks: " + attack.GetObject().GetName());
    soulPart->SetAttack(attack);
    return *soulPart;
}
