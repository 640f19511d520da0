#include "stages/rewards/IEventDrops.h"

#include "engine/core/SharedState.h"

static SharedState<Ref<IEventDrops>> current;

Ref<IEventDrops> IEventDrops::Get() { return *current; }
void IEventDrops::Use(IEventDrops* drops) { *current = drops; }
