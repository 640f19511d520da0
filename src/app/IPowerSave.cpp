/*
 * Keeps one registered power save as a pointer it doesn't own, so whoever registers an object must
 * also clear it.
 */
#include "app/IPowerSave.h"

#include "engine/core/SharedState.h"

static SharedState<IPowerSave*> instance;

IPowerSave* IPowerSave::Get() { return *instance; }
void IPowerSave::Use(IPowerSave* powerSave) { *instance = powerSave; }
