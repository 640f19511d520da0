/*
 * Ties each settings pointer of the asset to the key under which its file names it.
 */
#include "startup/MasterSettings.h"

#include "app/ApplicationSettings.h"
#include "app/sound/SoundSettings.h"
#include "battle/input/InputSettings.h"
#include "framework/entities/PoolGenerators.h"
#include "framework/persistence/DataPersistenceSettings.h"
#include "net/services/GamerServiceSettings.h"
#include "progression/growth/UnitManagerSettings.h"
#include "progression/items/ItemManagerSettings.h"
#include "stages/worlds/WorldManagerSettings.h"

// The visitor can be called again on its own result, so calls chain. A setting added to the class
// needs a pair here too, or this visit passes it by.
void MasterSettings::Fields(FieldVisitor& fields) {
    fields("applicationSettings", _applicationSettings)("dataPersistenceSettings", _dataPersistenceSettings);
    fields("gamerServicesSettings", _gamerServicesSettings)("inputSettings", _inputSettings)("soundSettings", _soundSettings);
    fields("poolSettings", _poolSettings)("characterSettings", _characterSettings)("itemSettings", _itemSettings)("worldSettings", _worldSettings);
}
