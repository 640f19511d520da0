/*
 * Holds a player's boosters and passes loading, activation and storing on to them. Loading makes
 * them from the settings first and then fills in what was stored, so it has to come before
 * Activate.
 */
#include "content/boosters/BoosterProgresses.h"

#include "content/boosters/BoosterContent.h"
#include "content/ContentManager.h"

#include <algorithm>

Booster* BoosterProgresses::GetBooster(uint32_t id) const {
    const auto found = std::ranges::find(_boosters, id, [](const auto& booster) { return booster->GetId(); });
    return found == _boosters.end() ? nullptr : found->get();
}

void BoosterProgresses::LoadPersistentDataNew(const NewModels::BoosterProgresses& data) {
    // Without the content the list stays empty, and the stored entries below find nobody.
    if (const auto* content = ContentManager::Find<BoosterContent>()) _boosters = content->CreateBoosters(_user);
    for (const auto& [id, stored] : data.boosters) {
        // An entry whose booster is no longer in the settings is skipped.
        if (Booster* booster = GetBooster(id)) booster->LoadPersistentDataNew(stored);
    }
}

void BoosterProgresses::Activate() {
    for (const auto& booster : _boosters) booster->Activate();
}

void BoosterProgresses::UpdatePersistentDataNew(NewModels::BoosterProgresses& data) const {
    for (const auto& booster : _boosters) data.boosters[booster->GetId()] = booster->GetPersistentDataNew();
}
