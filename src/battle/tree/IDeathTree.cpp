#include "battle/tree/IDeathTree.h"

#include "engine/core/SharedState.h"

static SharedState<Ref<IDeathTree>> current;

Ref<IDeathTree> IDeathTree::Get() { return *current; }
void IDeathTree::Use(IDeathTree* tree) { *current = tree; }
