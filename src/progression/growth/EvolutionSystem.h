#pragma once

#include "engine/core/Event.h"

#include <cstdint>

struct EvolutionSystemSettings;

namespace NewModels {
struct Evolution;
}

/// Counts how often something has changed its shape for good, as the death tree does with each of its promotions.
class EvolutionSystem {
public:
    Event<> OnEvolvedEvent;

    /// The settings outlive it.
    explicit EvolutionSystem(const EvolutionSystemSettings& settings) : _settings(settings) {}

    /// As it was stored, even where there are fewer steps by now.
    int32_t GetStep() const { return _step; }
    int32_t GetMaxStep() const;
    bool IsMaxStep() const { return _step >= GetMaxStep(); }

    void Evolve();

    void LoadPersistentDataNew(const NewModels::Evolution& data);
    void UpdatePersistentDataNew(NewModels::Evolution& data) const;

private:
    const EvolutionSystemSettings& _settings;
    int32_t _step = 0;
};
