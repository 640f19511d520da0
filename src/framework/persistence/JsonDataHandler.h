#pragma once

#include "engine/core/JsonFields.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class IEncryptor;

/// Writes records to files as JSON and reads them back, scrambled if asked to. A file is replaced only by one that
/// is complete, whatever happens meanwhile. Every failure is logged and gives false or nothing.
class JsonDataHandler {
public:
    /// With a backup suffix every save is read back, and the last good one is kept beside the file.
    JsonDataHandler(std::optional<std::string> backupSuffix, std::unique_ptr<IEncryptor> encryptor);
    ~JsonDataHandler();

    /// True when the save was read back and copied to the backup; false also for a good save without backups.
    template <Record T>
    bool SaveData(const std::filesystem::path& path, const T& data) const {
        return Save(path, ToJson(data), [](std::string_view text) {
            T copy{};
            FromJson(text, copy);
        });
    }

    /// Nothing when there is no such file.
    template <Record T>
    std::optional<T> LoadDataT(const std::filesystem::path& path) const {
        std::optional<T> data(std::in_place);
        if (!Load(path, [&](std::string_view text) { FromJson(text, *data); })) data.reset();
        return data;
    }

    /// The same for JSON texts as they are, without backups. What comes from a file is a JSON object.
    bool SaveToFile(const std::filesystem::path& path, std::string_view json) const;
    std::optional<std::string> LoadFromFile(const std::filesystem::path& path) const;

    /// "log.json" with the suffix "_bak" has its backup in "log_bak.json".
    std::filesystem::path GetBackupPath(const std::filesystem::path& path) const;

    /// While tools are at work, files are written and read as plain text whatever the settings say.
    static void SetEncryptionSuspended(bool isSuspended);

private:
    using Reader = std::function<void(std::string_view json)>;

    bool Save(const std::filesystem::path& path, std::string_view json, const Reader& verify) const;
    bool Load(const std::filesystem::path& path, const Reader& read) const;
    std::string Encode(std::string_view json) const;

    std::optional<std::string> _backupSuffix;
    std::unique_ptr<IEncryptor> _encryptor;
};
