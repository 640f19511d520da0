#pragma once

#include "engine/core/SharedState.h"
#include "progression/stats/PowerTracer.h"

class DeathTreeStats;

/// The power of the tree in the battle. Each battle has a new one; the power itself goes on, so that loading a world is
/// no change.
class DeathTreePowerTracer final : public PowerTracer {
public:
    static SharedState<int64_t> DeathTreePower;
    static SharedState<Event<int64_t>> OnPowerChangedEvent;

    /// The stats may go before it, once it was deactivated.
    DeathTreePowerTracer(std::string powerUpText, std::string powerDownText, DeathTreeStats& stats);

    void Activate() override;

protected:
    int64_t ComputePower() const override;
    void HandlePowerChanged(int64_t power) override;

private:
    DeathTreeStats& _stats;
};
