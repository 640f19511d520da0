/*
 * Passes the configured levels to the AddressablesManager when the component starts, and does not
 * wait for them.
 */
#include "devtools/LevelStarter.h"

#include "framework/addressables/AddressablesManager.h"

void LevelStarter::Fields(FieldVisitor& fields) { fields("levels", _levels); }
void LevelStarter::OnStart() { AddressablesManager::GetInstance().LoadLevelsAsync(_levels); }
