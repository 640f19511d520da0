/*
 * Ties the load arguments to their names in the data; renaming one of these strings means changing
 * the data that uses it as well.
 */
#include "framework/addressables/AddressablesLoadArgs.h"

void LoadLevelArgs::Fields(FieldVisitor& fields) {
    fields("key", _key)("mode", _mode)("activateOnLoad", _activateOnLoad)("priority", _priority)("isActiveLevel", _isActiveLevel);
}

void LoadAssetsArgs::Fields(FieldVisitor& fields) { fields("assetLabelReferences", assetLabelReferences)("mode", mode); }

void AddressablesLoadArgs::Fields(FieldVisitor& fields) { fields("loadLevelArgs", loadLevelArgs)("loadAssetsArgsList", loadAssetsArgsList); }
