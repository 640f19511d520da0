#pragma once

#include "engine/core/Event.h"

#include <cstdint>
#include <string>

/// Sums up in one number how strong something is, and shows the player how that has changed.
class PowerTracer {
public:
    /// Both are keys of texts with the parameters "Current" and "Delta".
    PowerTracer(std::string powerUpText, std::string powerDownText)
        : _powerUpText(std::move(powerUpText)), _powerDownText(std::move(powerDownText)) {}
    virtual ~PowerTracer() = default;

    virtual void Activate();
    virtual void Deactivate() { _whileActive.Reset(); }

    int64_t GetCurrentPower() const { return _currentPower; }
    /// The change since it was last shown. A small rise passes in silence, also where several add up.
    void ShowPowerTracingResult();

protected:
    virtual int64_t ComputePower() const = 0;
    /// Once for each new value.
    virtual void HandlePowerChanged(int64_t power) = 0;

    void SetCurrentPower(int64_t power) { _currentPower = power; }
    void UpdatePower();
    /// Computes the power anew each time; to be called by Activate.
    void Watch(Event<>& event) {
        _whileActive += event.Add([this] { UpdatePower(); });
    }

private:
    std::string _powerUpText;
    std::string _powerDownText;
    int64_t _lastPower = 0;
    int64_t _currentPower = 0;
    bool _isOwn = true;
    Subscriptions _whileActive;
};
