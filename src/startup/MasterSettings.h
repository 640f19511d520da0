/*
 * Gathers pointers to the main settings in one asset. Fields hands each pointer to a visitor by
 * its key, and the getters then give them out for reading only. A pointer that nobody has filled
 * stays null.
 */
#pragma once

#include "engine/assets/Asset.h"

// Names are enough for pointers here; whoever looks inside one of these settings must include its
// own header, as the source file does.
class ApplicationSettings;
class DataPersistenceSettings;
class GamerServicesSettingsSo;
class HeroManagerSettings;
class InputSettings;
class ItemManagerSettings;
class PoolSettings;
class SoundSettings;
class WorldManagerSettings;

/// All main settings in one file, for tools that want to find them together. The game itself gets each from whoever needs
/// it.
class MasterSettings : public Asset {
public:
    const ApplicationSettings* GetApplicationSettings() const { return _applicationSettings; }
    const DataPersistenceSettings* GetDataPersistenceSettings() const { return _dataPersistenceSettings; }
    const GamerServicesSettingsSo* GetGamerServicesSettings() const { return _gamerServicesSettings; }
    const InputSettings* GetInputSettings() const { return _inputSettings; }
    const SoundSettings* GetSoundSettings() const { return _soundSettings; }
    const PoolSettings* GetPoolSettings() const { return _poolSettings; }
    // The type speaks of heroes, while the getter, the member and the key in the file say
    // character.
    const HeroManagerSettings* GetCharacterSettings() const { return _characterSettings; }
    const ItemManagerSettings* GetItemSettings() const { return _itemSettings; }
    const WorldManagerSettings* GetWorldSettings() const { return _worldSettings; }

    // Takes the members by name and not as copies, so a visitor can see all nine through one call.
    void Fields(FieldVisitor& fields) override;

private:
    // Starts as null like the others, so a caller has to expect null from a getter when the file
    // left that setting out.
    const ApplicationSettings* _applicationSettings = nullptr;
    const DataPersistenceSettings* _dataPersistenceSettings = nullptr;
    const GamerServicesSettingsSo* _gamerServicesSettings = nullptr;
    const InputSettings* _inputSettings = nullptr;
    const SoundSettings* _soundSettings = nullptr;
    const PoolSettings* _poolSettings = nullptr;
    const HeroManagerSettings* _characterSettings = nullptr;
    const ItemManagerSettings* _itemSettings = nullptr;
    const WorldManagerSettings* _worldSettings = nullptr;
};
