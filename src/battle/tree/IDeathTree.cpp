/*
 * Keeps the one current tree; each Use replaces the one before.
 */
#include "battle/tree/IDeathTree.h"

#include "engine/core/SharedState.h"

static SharedState<Ref<IDeathTree>> currentTree;

Ref<IDeathTree> IDeathTree::Get() { return *currentTree; }
void IDeathTree::Use(IDeathTree* tree) { *currentTree = tree; }
