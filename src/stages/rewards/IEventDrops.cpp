/*
 * Keeps one shared reference to the current event drops: Use overwrites it, and Get hands out
 * whatever was set last.
 */
#include "stages/rewards/IEventDrops.h"

#include "engine/core/Fields.h"
#include "engine/core/SharedState.h"
#include "progression/items/InventoryItemData.h"

static SharedState<Ref<IEventDrops>> currentDrops;

Ref<IEventDrops> IEventDrops::Get() { return *currentDrops; }
void IEventDrops::Use(IEventDrops* drops) { *currentDrops = drops; }

void EventDropReward::Fields(FieldVisitor& fields) { fields("Item", Item)("Amount", Amount)("Weight", Weight); }
