#include "stages/rewards/IEventDrops.h"

#include "engine/core/SharedState.h"

static SharedState<Ref<IEventDrops>> currentDrops;

Ref<IEventDrops> IEventDrops::Get() { return *currentDrops; }
void IEventDrops::Use(IEventDrops* drops) { *currentDrops = drops; }
