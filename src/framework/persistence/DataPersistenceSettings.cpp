/*
 * Ties each setting to its name in the data; untouched, they leave no handler, no backup and no
 * encryption.
 */
#include "framework/persistence/DataPersistenceSettings.h"

#include "engine/core/Fields.h"

void DataPersistenceSettings::Fields(FieldVisitor& fields) {
    fields("dataHandler", _dataHandler)("backup", _backup)("backupSuffix", _backupSuffix);
    fields("useEncryption", _useEncryption)("encryptionKey", _encryptionKey);
    fields("autoSaveEnabled", _autoSaveEnabled)("autoSaveIntervalMs", _autoSaveIntervalMs);
}
