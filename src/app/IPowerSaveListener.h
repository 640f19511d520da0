#pragma once

/// Is told when the game starts to save power, and when the player is back.
class IPowerSaveListener {
public:
    virtual ~IPowerSaveListener() = default;
    virtual void OnPowerSaveEnabled() {}
    virtual void OnPowerSaveDisabled() {}
};
