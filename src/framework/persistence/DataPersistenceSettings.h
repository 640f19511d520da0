#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <string>

enum class EDataHandler { None, Json, Binary };

/// How the game keeps its local files.
class DataPersistenceSettings final : public Asset {
public:
    EDataHandler GetDataHandler() const { return _dataHandler; }
    /// Every save is read back, and the last good one is kept beside the file.
    bool HasBackup() const { return _backup; }
    const std::string& GetBackupSuffix() const { return _backupSuffix; }
    bool UsesEncryption() const { return _useEncryption; }
    const std::string& GetEncryptionKey() const { return _encryptionKey; }
    bool IsAutoSaveEnabled() const { return _autoSaveEnabled; }

    void Fields(FieldVisitor& fields) override;

private:
    EDataHandler _dataHandler = EDataHandler::None;
    bool _backup = false;
    std::string _backupSuffix;
    bool _useEncryption = false;
    std::string _encryptionKey;
    bool _autoSaveEnabled = false;
    float _autoSaveIntervalMs = 0.0f;
};
