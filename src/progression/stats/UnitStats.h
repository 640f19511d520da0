#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Lifetime.h"
#include "progression/stats/IAttackStats.h"
#include "progression/stats/IUnitStats.h"
#include "progression/stats/UnitStatCollection.h"

#include <variant>

/// The stat block of a unit. In data its fields are base values; a unit takes a copy of them and lets them follow its
/// stats, so that the battle reads plain numbers:
///
///     auto stats = std::make_unique<UnitStats>(CloneFields(data.GetBaseStats()));
///     stats->Initialize();
///     stats->Activate();
///
/// Derived blocks add fields, list their stats in AddStats, and compute their totals in UpdateTotals.
class UnitStats : public Lifetime, public IUnitStats, public IAttackStats {
public:
    float MoveSpeed = 0.0f;
    int64_t Health = 0;
    int64_t Armor = 0;
    int64_t AttackDamage = 0;
    float AttackSpeed = 0.0f;
    float AttackRange = 0.0f;
    float CriticalRate = 0.0f;
    double CriticalMultiplier = 0.0;
    double DamageReduction = 0.0;

    UnitStats() = default;
    /// Only before it is initialised: from then on the stats know their fields.
    UnitStats(UnitStats&&) = default;
    UnitStats& operator=(UnitStats&&) = delete;

    /// Once. Makes the stats from the fields.
    void Initialize();
    /// All modifiers of the other block count here too, but not its base values.
    void SetSharedModifierStats(const UnitStats& stats);
    /// Those of another block of the same kind; the modifiers stay. Both are initialised.
    void SetBaseValuesFrom(const UnitStats& stats);
    UnitStatCollection& GetStatCollection() override { return _statCollection; }
    const UnitStatCollection& GetStatCollection() const { return _statCollection; }

    void Activate() override;
    void Deactivate() override;
    void Destroy() override {}

    virtual int64_t GetTotalHealth() const { return Health; }
    virtual int64_t GetTotalArmor() const { return Armor; }
    virtual int64_t GetTotalAttackDamage() const { return AttackDamage; }
    virtual float GetTotalAttackSpeed() const { return AttackSpeed; }
    virtual float GetTotalCriticalRate() const { return CriticalRate; }
    virtual double GetTotalCriticalMultiplier() const { return CriticalMultiplier; }
    float GetTotalMoveSpeed() const { return MoveSpeed; }
    double GetTotalDamageReduction() const { return DamageReduction; }
    float GetTotalAttackRange() const override { return AttackRange; }
    float GetTotalAttackInterval() const override { return _totalAttackInterval; }
    float GetSqrTotalAttackRange() const override { return _sqrTotalAttackRange; }

    void Fields(FieldVisitor& fields);

protected:
    using Field = std::variant<int32_t*, int64_t*, float*, double*>;

    virtual void AddStats();
    /// Anew from the fields, whenever one has changed.
    virtual void UpdateTotals();
    /// A number with the factor that counts for all of it.
    static int64_t Multiply(double finalValue, int64_t plain);
    /// One stat, with the field's present value as its base. While the block is active the field follows it; then
    /// `percentAdd` is what its modifiers add in per cent, and `onChanged` is raised when all numbers are right.
    void AddStat(std::string_view name, Field field, double* percentAdd = nullptr, Event<>* onChanged = nullptr);

private:
    struct Follower {
        Field field;
        double* percentAdd;
        Event<>* onChanged;
    };

    void HandleStatChanged(const Follower& follower, const UnitStat& stat);

    UnitStatCollection _statCollection;
    /// One for each stat, in the same order.
    std::vector<Follower> _followers;
    Subscriptions _whileActive;
    float _totalAttackInterval = 0.0f;
    float _sqrTotalAttackRange = 0.0f;
};
