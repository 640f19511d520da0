#pragma once

#include "engine/core/Lifetime.h"
#include "framework/ui/ISpend.h"

class IStatable;

/// The points that a unit trains its stats with: one for each level, less those in use.
class StatPoint final : public Lifetime, public ISpend {
public:
    StatPoint(const Picture* icon, IStatable& statable) : _icon(icon), _statable(statable) {}

    uint32_t GetId() const override { return 0; }
    const Picture* GetIcon() const override { return _icon; }
    /// Those that are free.
    int64_t GetAmount() const override { return GetMaxAmount() - _spendAmount; }
    int64_t GetSpendAmount() const { return _spendAmount; }
    int64_t GetMaxAmount() const;

    /// Adds nothing: only levels do.
    void Gain(int64_t amount) override { UpdateReplica(); }
    bool CanSpend(int64_t amount) const override { return amount >= 0 && GetAmount() >= amount; }
    bool Spend(int64_t amount) override;
    /// All are free again.
    void ResetStatPoints();

    /// As it was stored, once the level has been loaded.
    void SetAmount(int64_t amount) { _spendAmount = GetMaxAmount() - amount; }
    void Activate();

private:
    void HandleAmountChanged();
    void UpdateReplica() const;

    const Picture* _icon;
    IStatable& _statable;
    int64_t _spendAmount = 0;
    Subscription _onLevelUp;
};
