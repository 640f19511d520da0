/*
 * Stores JSON text in files, encoded on the way out and decoded on the way in while there is an
 * encryptor and encryption isn't suspended. Saving with a backup suffix writes the file, reads it
 * back through the ordinary loading path, and only then writes the backup. Standard exceptions end
 * here as a log line and a failed result.
 */
#include "framework/persistence/JsonDataHandler.h"

#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "engine/platform/Files.h"
#include "framework/persistence/IEncryptor.h"

#include <algorithm>

static SharedState<bool> isEncryptionSuspended;

static void LogFailure(const char* what, const std::filesystem::path& path, const std::exception& error) {
    Log::Error(std::string(what) + " data to file: " + path.string() + "\n" + error.what());
}

JsonDataHandler::JsonDataHandler(std::optional<std::string> backupSuffix, std::unique_ptr<IEncryptor> encryptor)
    : _backupSuffix(std::move(backupSuffix)), _encryptor(std::move(encryptor)) {}
JsonDataHandler::~JsonDataHandler() = default;

void JsonDataHandler::SetEncryptionSuspended(bool isSuspended) { *isEncryptionSuspended = isSuspended; }

std::filesystem::path JsonDataHandler::GetBackupPath(const std::filesystem::path& path) const {
    const size_t endingLength = std::string_view(".json").size();
    std::string name = path.string();
    // The min keeps the position from going below zero: a path of three characters gets the suffix
    // at 0.
    name.insert(name.size() - std::min(name.size(), endingLength), _backupSuffix.value_or(""));
    return name;
}

std::string JsonDataHandler::Encode(std::string_view json) const {
    return _encryptor && !*isEncryptionSuspended ? _encryptor->Encrypt(json) : std::string(json);
}

bool JsonDataHandler::Save(const std::filesystem::path& path, std::string_view json, const Reader& verify) const {
    try {
        const std::string bytes = Encode(json);
        Files::Write(path, bytes);
        if (!_backupSuffix) return false;
        // Load has swallowed its own error, so a throw is needed to leave by the failure path. The
        // previous backup is still untouched at this point.
        if (!Load(path, verify)) throw std::runtime_error("Save file could not be verified and backup could not be created.");
        Files::Write(GetBackupPath(path), bytes);
        return true;
    } catch (const std::exception& error) {
        LogFailure("SaveData :: Error occured when trying to save", path, error);
        return false;
    }
}

bool JsonDataHandler::Load(const std::filesystem::path& path, const Reader& read) const {
    try {
        // A file that isn't there gives false without a log line.
        if (!std::filesystem::exists(path)) return false;
        std::string text = Files::Read(path);
        if (_encryptor && !*isEncryptionSuspended) text = _encryptor->Decrypt(text);
        // The reader may throw too, and then the load counts as failed.
        read(text);
        return true;
    } catch (const std::exception& error) {
        LogFailure("LoadData :: Error occured when trying to load", path, error);
        return false;
    }
}

bool JsonDataHandler::SaveToFile(const std::filesystem::path& path, std::string_view json) const {
    try {
        Files::Write(path, Encode(json));
        return true;
    } catch (const std::exception& error) {
        LogFailure("SaveData :: Error occured when trying to save", path, error);
        return false;
    }
}

std::optional<std::string> JsonDataHandler::LoadFromFile(const std::filesystem::path& path) const {
    struct AnyObject {
        void Fields(FieldVisitor&) {}
    };
    std::optional<std::string> json;
    // The result is set only after FromJson has returned, so a text that makes it throw leaves
    // nothing. The type without fields is there just to have the text parsed.
    Load(path, [&](std::string_view text) {
        AnyObject object;
        FromJson(text, object);
        json = text;
    });
    return json;
}
