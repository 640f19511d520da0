/*
 * Holds the one stage loader in use: Use replaces it, Get reads it.
 */
#include "progression/growth/IStageLoader.h"

#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"

static SharedState<Ref<IStageLoader>> currentLoader;

IStageLoader* IStageLoader::Get() { return currentLoader->Get(); }
void IStageLoader::Use(IStageLoader& loader) { *currentLoader = &loader; }
