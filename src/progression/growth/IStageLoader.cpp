#include "progression/growth/IStageLoader.h"

#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"

static SharedState<Ref<IStageLoader>> current;

IStageLoader* IStageLoader::Get() { return current->Get(); }
void IStageLoader::Use(IStageLoader& loader) { *current = &loader; }
