/*
 * Creates the four parts of growth and leads them through the same stages: construction from the
 * settings, LoadGrowth, ActivateGrowth, and UpdateGrowth to write their state out. Changes of
 * experience are sent from here, because LevelSystem only raises events and sends nothing itself.
 */
#include "progression/growth/GrowingEntity.h"

#include "progression/growth/Enhancements.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promos.h"
#include "progression/growth/StatSystem.h"
#include "records/state/HeroRecords.h"
#include "state/GameStateReplicas.h"

// Three of the parts receive *this while it is still being built. They may keep the reference, but
// a virtual call from their constructors would not reach an override in a derived class.
GrowingEntity::GrowingEntity(UserClient& user, const Settings& settings, const PathIds& ids)
    : _user(user), _ids(ids), _levelSystem(std::make_unique<LevelSystem>(settings.levels)), _enhancements(std::make_unique<Enhancements>(settings.enhancements, *this)),
      _statSystem(std::make_unique<StatSystem>(settings.stats, *this)), _promos(std::make_unique<Promos>(settings.promos, *this)) {}

GrowingEntity::~GrowingEntity() = default;

void GrowingEntity::ActivateGrowth() {
    _enhancements->Activate();
    _statSystem->Activate();
    _promos->Activate();
    // Loading raises no event in LevelSystem, so stored experience isn't sent back as a change.
    _whileActive += _levelSystem->OnExpChangedEvent.Add([this] {
        GameStateReplicas::AddReplica(_ids.exp, LongFieldValue(_levelSystem->GetExp()));
        // Alone, the experience doesn't say how far he was: see UnsentChanges.
        GameStateReplicas::AddReplica(_ids.step, IntFieldValue(_levelSystem->GetStep()));
    });
}

template <class Model>
void GrowingEntity::LoadGrowth(const Model& data) {
    _levelSystem->LoadPersistentDataNew(data.level);
    _enhancements->LoadPersistentDataNew(data.enhancements);
    _statSystem->LoadPersistentDataNew(data.stats);
    _promos->LoadPersistentDataNew(data.promos);
}

template <class Model>
void GrowingEntity::UpdateGrowth(Model& data) const {
    _levelSystem->UpdatePersistentDataNew(data.level);
    _enhancements->UpdatePersistentDataNew(data.enhancements);
    _statSystem->UpdatePersistentDataNew(data.stats);
    _promos->UpdatePersistentDataNew(data.promos);
}

// The template bodies are visible only here, so each model that derived classes use has to be
// instantiated in this place, or linking fails.
template void GrowingEntity::LoadGrowth(const NewModels::Hero&);
template void GrowingEntity::LoadGrowth(const NewModels::DeathTree&);
template void GrowingEntity::UpdateGrowth(NewModels::Hero&) const;
template void GrowingEntity::UpdateGrowth(NewModels::DeathTree&) const;
