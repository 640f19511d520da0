/*
 * Keeps one current implementation of each interface in a shared slot: Use fills it, Get reads it,
 * and the destructor empties it.
 */
#include "progression/rewards/IPremiumGrants.h"

#include "engine/core/SharedState.h"

static SharedState<IPassUpgrade*> currentPasses;
static SharedState<IAdRemoval*> currentAds;

IPassUpgrade::~IPassUpgrade() {
    // Another one may hold the slot by now, and must stay.
    if (*currentPasses == this) *currentPasses = nullptr;
}

IPassUpgrade* IPassUpgrade::Get() { return *currentPasses; }
void IPassUpgrade::Use(IPassUpgrade* passes) { *currentPasses = passes; }

IAdRemoval::~IAdRemoval() {
    if (*currentAds == this) *currentAds = nullptr;
}

IAdRemoval* IAdRemoval::Get() { return *currentAds; }
void IAdRemoval::Use(IAdRemoval* ads) { *currentAds = ads; }
