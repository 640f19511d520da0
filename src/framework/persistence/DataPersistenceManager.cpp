/*
 * Resolves relative names against one folder of persistent data, which must be set first, and
 * reads and writes files there through a JsonDataHandler. GetPersistentDataPath does the checks
 * and throws. TryPath turns that into a logged error and an empty path, and FindFile also gives an
 * empty path when the manager isn't activated or has no handler. Saving and loading take an empty
 * path to mean that there is nothing to do.
 */
#include "framework/persistence/DataPersistenceManager.h"

#include "engine/core/Log.h"
#include "framework/persistence/DataPersistenceSettings.h"
#include "framework/persistence/ISavable.h"
#include "framework/persistence/XOREncryptor.h"

#include <stdexcept>

static SharedState<std::filesystem::path> persistentDataFolder;

static std::unique_ptr<IEncryptor> MakeEncryptor(const DataPersistenceSettings& settings) {
    if (!settings.UsesEncryption()) return nullptr;
    if (!settings.GetEncryptionKey().empty()) return std::make_unique<XOREncryptor>(settings.GetEncryptionKey());
    Log::Error("DataPersistenceManager :: the encryption key is empty, files are written as plain text");
    return nullptr;
}

DataPersistenceManager::DataPersistenceManager(const DataPersistenceSettings& settings) : SettingsSingleton(settings) {
    // Any other choice leaves the handler null, and saving and loading then do nothing.
    if (settings.GetDataHandler() != EDataHandler::Json) return;
    std::optional<std::string> backupSuffix;
    if (settings.HasBackup()) backupSuffix = settings.GetBackupSuffix();
    _dataHandler = std::make_unique<JsonDataHandler>(std::move(backupSuffix), MakeEncryptor(settings));
}

void DataPersistenceManager::SetPersistentDataFolder(std::filesystem::path folder) { *persistentDataFolder = std::move(folder); }
const std::filesystem::path& DataPersistenceManager::GetPersistentDataFolder() { return *persistentDataFolder; }

std::string DataPersistenceManager::RequirePathSegment(std::string_view name) {
    // The length is given so that the NUL at the end of the list counts too. "slot1" passes;
    // "a/b", ".." and an empty name throw.
    const bool isSegment = !name.empty() && name != "." && name != ".." && name.find_first_of(std::string_view("/\\\0", 3)) == std::string_view::npos;
    if (!isSegment) throw std::invalid_argument("DataPersistenceManager :: \"" + std::string(name) + "\" can't be part of a path");
    return std::string(name);
}

std::filesystem::path DataPersistenceManager::GetPersistentDataPath(std::string_view path) const {
    const std::filesystem::path relative(path);
    if (persistentDataFolder->empty()) throw std::logic_error("DataPersistenceManager :: there is no folder of persistent data");
    // Joining with an absolute path would drop the folder on the left.
    if (relative.is_absolute()) throw std::invalid_argument("DataPersistenceManager :: the path is absolute: " + relative.string());
    // Compares whole segments: "a/../b" throws although it would stay inside, while "a..b" passes.
    for (const std::filesystem::path& segment : relative) {
        if (segment == "..") throw std::invalid_argument("DataPersistenceManager :: the path leads out of its folder: " + relative.string());
    }
    return *persistentDataFolder / relative;
}

std::filesystem::path DataPersistenceManager::TryPath(std::string_view path) const {
    try {
        return GetPersistentDataPath(path);
    } catch (const std::exception&) {
        Log::CaughtError("DataPersistenceManager");
        return {};
    }
}

std::filesystem::path DataPersistenceManager::FindFile(std::string_view fileName) const {
    return _isActivated && _dataHandler ? TryPath(fileName) : std::filesystem::path();
}

bool DataPersistenceManager::IsDirectoryExists(std::string_view path) const {
    std::error_code error;
    // Looks at what comes before the last separator: "saves/slot" and "saves/" both ask for
    // "saves", while plain "saves" asks for the persistent folder itself. A rejected path gives
    // false.
    return std::filesystem::is_directory(TryPath(path).parent_path(), error);
}

bool DataPersistenceManager::IsFileExists(std::string_view path) const {
    std::error_code error;
    return std::filesystem::exists(TryPath(path), error);
}

std::string DataPersistenceManager::GetBackupName(std::string_view path) const {
    return _dataHandler ? _dataHandler->GetBackupPath(path).string() : std::string(path);
}

bool DataPersistenceManager::CreateDirectoryInPersistentDataPath(std::string_view path) const {
    const std::filesystem::path folder = TryPath(path).parent_path();
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error) Log::Error("CreateDirectoryInPersistentDataPath :: " + folder.string() + ": " + error.message());
    // create_directories also returns false for a folder that exists, so success is judged by the
    // error. The empty path of a rejected name counts as failure.
    return !folder.empty() && !error;
}

void DataPersistenceManager::SaveRegisteredAll() const {
    for (const Ref<ISavable>& savable : _registeredSavables) {
        // Save catches standard exceptions itself, so one savable that fails with one doesn't keep
        // the rest from being saved.
        if (savable) Save(*savable);
    }
}

void DataPersistenceManager::Save(const ISavable& savable) const {
    try {
        const std::filesystem::path path = FindFile(savable.GetPersistentDataPath());
        if (!path.empty()) _dataHandler->SaveToFile(path, savable.GetPersistentData());
    } catch (const std::exception&) {
        Log::CaughtError("DataPersistenceManager");
    }
}

std::optional<std::string> DataPersistenceManager::LoadFromFile(std::string_view fileName) const {
    const std::filesystem::path path = FindFile(fileName);
    // Unlike in Save, what the handler throws reaches the caller.
    return path.empty() ? std::nullopt : _dataHandler->LoadFromFile(path);
}
