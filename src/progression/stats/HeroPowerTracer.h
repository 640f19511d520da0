#pragma once

#include "engine/core/SharedState.h"
#include "progression/stats/PowerTracer.h"

class HeroStats;
class Inventory;

/// The combat power of the hero in the battle. Each battle has a new one; the power itself goes on, so that loading a
/// world is no change.
class HeroPowerTracer final : public PowerTracer {
public:
    static SharedState<int64_t> HeroPower;
    static SharedState<Event<int64_t>> OnPowerChangedEvent;

    /// The stats may go before it, once it was deactivated. In the inventory lie his skills; without one he has none.
    HeroPowerTracer(std::string powerUpText, std::string powerDownText, HeroStats& stats, const Inventory* inventory);

    void Activate() override;
    void Deactivate() override;

protected:
    int64_t ComputePower() const override;
    void HandlePowerChanged(int64_t power) override;

private:
    void CountSkillLevels();

    HeroStats& _stats;
    const Inventory* _inventory;
    int64_t _skillLevels = 0;
    Subscription _skillsLevelled;
};
