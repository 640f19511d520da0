/*
 * Counts evolutions up to the maximum of the settings and tells listeners after each one. At the
 * maximum, Evolve changes nothing and raises no event.
 */
#include "progression/growth/EvolutionSystem.h"

#include "progression/growth/LevelSystemSettings.h"
#include "records/state/HeroRecords.h"

int32_t EvolutionSystem::GetMaxStep() const { return _settings.maxStep; }

void EvolutionSystem::Evolve() {
    if (IsMaxStep()) return;
    ++_step;
    OnEvolvedEvent();
}

void EvolutionSystem::LoadPersistentDataNew(const NewModels::Evolution& data) { _step = data.step; }
void EvolutionSystem::UpdatePersistentDataNew(NewModels::Evolution& data) const { data.step = _step; }
