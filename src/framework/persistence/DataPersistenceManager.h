#pragma once

#include "engine/core/Ref.h"
#include "framework/SettingsSingleton.h"
#include "framework/persistence/JsonDataHandler.h"

#include <filesystem>
#include <vector>

class DataPersistenceSettings;
class ISavable;

/// Keeps the game's own files on this device: caches, the queue of the log, the save of older versions. The
/// player's state itself lives on the server. Until it is activated it saves and loads nothing.
///
/// Paths are relative to the folder of persistent data and can't leave it.
class DataPersistenceManager : public SettingsSingleton<DataPersistenceManager, DataPersistenceSettings> {
public:
    explicit DataPersistenceManager(const DataPersistenceSettings& settings);

    /// Where all these files are; set once before anything else.
    static void SetPersistentDataFolder(std::filesystem::path folder);
    static const std::filesystem::path& GetPersistentDataFolder();
    /// The text itself when it can be one name within a path. Throws std::invalid_argument for "..", "a/b" and the
    /// like: ask for whatever comes from outside, such as a user id.
    static std::string RequirePathSegment(std::string_view name);

    void Activate() { _isActivated = true; }
    bool IsActivated() const { return _isActivated; }

    /// Throws std::invalid_argument for a path that leads out of the folder.
    std::filesystem::path GetPersistentDataPath(std::string_view path) const;
    /// Whether the folder that holds this file is there.
    bool IsDirectoryExists(std::string_view path) const;
    bool IsFileExists(std::string_view path) const;
    /// The file in which the last good save of this one is kept; the file itself where there are no backups.
    std::string GetBackupName(std::string_view path) const;
    /// Makes the folder that will hold this file. False, and a log line, when that can't be done.
    bool CreateDirectoryInPersistentDataPath(std::string_view path) const;

    /// What is registered needs a Lifetime, and leaves by itself when it dies.
    void RegisterSavable(Ref<ISavable> savable) { _registeredSavables.push_back(std::move(savable)); }
    void SaveRegisteredAll() const;
    void Save(const ISavable& savable) const;

    template <Record T>
    std::optional<T> LoadPersistentDataT(std::string_view fileName) const {
        const std::filesystem::path path = FindFile(fileName);
        return path.empty() ? std::nullopt : _dataHandler->LoadDataT<T>(path);
    }
    template <Record T>
    void SavePersistentDataT(std::string_view fileName, const T& data) const {
        if (const std::filesystem::path path = FindFile(fileName); !path.empty()) _dataHandler->SaveData(path, data);
    }
    /// A JSON object as it stands in its file.
    std::optional<std::string> LoadFromFile(std::string_view fileName) const;

private:
    /// Empty, and a log line, for a path that leads out of the folder.
    std::filesystem::path TryPath(std::string_view path) const;
    /// Empty also when there is nothing to save or load with.
    std::filesystem::path FindFile(std::string_view fileName) const;

    std::unique_ptr<JsonDataHandler> _dataHandler;
    std::vector<Ref<ISavable>> _registeredSavables;
    bool _isActivated = false;
};
