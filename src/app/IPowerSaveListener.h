#pragma once

#include <vector>

/// Is told when the game starts to save power, and when the player is back. Whoever implements it enters itself here
/// while it is loaded.
class IPowerSaveListener {
public:
    /// These are told one group after the other.
    enum class EGroup { Screens, Cameras };

    virtual ~IPowerSaveListener() = default;
    virtual void OnPowerSaveEnabled() {}
    virtual void OnPowerSaveDisabled() {}

    static void Add(EGroup group, IPowerSaveListener& listener);
    static void Remove(IPowerSaveListener& listener);
    static std::vector<IPowerSaveListener*> GetAll();
};
