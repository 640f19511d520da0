#pragma once

#include "framework/ValueCurves.h"
#include "progression/stats/UnitStats.h"

#include <vector>

/// The stat block of a pet.
class PetStats : public UnitStats {
public:
    double PctDamage = 0.0;
    /// Seconds.
    float LifeSpan = 0.0f;
    int32_t SoulCost = 0;
    int32_t MaxSoulCostStep = 0;

    /// The same base values in a new block.
    std::unique_ptr<PetStats> Clone() const { return std::make_unique<PetStats>(CloneFields(*this)); }

    void Fields(FieldVisitor& fields);

protected:
    void AddStats() override;
};

/// What a pet gains with its level.
class LevelPetStats {
public:
    void AddTo(PetStats& stats, int32_t level) const;
    void Fields(FieldVisitor& fields) { fields("increasePctDamage", _increasePctDamage)("soulCost", _soulCost); }

private:
    IncrementalValueDouble _increasePctDamage;
    IncrementalValueInt _soulCost;
};

/// What a pet gains with its awakening: lists by awakening, from 0. Past their end there is nothing to gain.
class AwakeningPetStats {
public:
    void AddTo(PetStats& stats, int32_t awakening) const;
    void Fields(FieldVisitor& fields);

    /// All lists that are there have an entry for this awakening.
    bool Reaches(int32_t awakening) const;

private:
    std::vector<float> _moveSpeed;
    std::vector<double> _attackDamageMultiplier;
    std::vector<float> _attackSpeed;
    std::vector<float> _attackRange;
    std::vector<float> _lifeSpan;
    std::vector<int32_t> _soulCost;
    std::vector<int32_t> _maxSoulCostStep;
};
