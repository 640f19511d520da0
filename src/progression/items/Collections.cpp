/*
 * Gives access to one shared set of collections, made on first use unless SetInstance came before.
 */
#include "progression/items/Collections.h"

#include "engine/core/SharedState.h"

static SharedState<std::unique_ptr<Collections>> instance;

Collections& Collections::GetInstance() {
    if (!*instance) *instance = std::make_unique<Collections>();
    return **instance;
}

// Destroys the set held until now, so references from an earlier GetInstance no longer hold.
void Collections::SetInstance(std::unique_ptr<Collections> collections) { *instance = std::move(collections); }

Collections::Collections() = default;
Collections::~Collections() = default;

// The pointers lead to members of this object and last only as long as it does.
std::vector<const Collection*> Collections::GetCollectionAll() const {
    return {&CurrencyCollection, &EquipmentCollection, &CostumeCollection, &SkillCollection, &PetCollection, &RewardCollection};
}
