/*
 * Describes the boosters as data: what they do, how long they last, what they cost and what locks
 * them. BoosterContent makes a Booster from each entry.
 */
#pragma once

#include "content/ContentSettings.h"
#include "content/shop/ProductCost.h"
#include "progression/abilities/AbilitySettings.h"
#include "progression/locks/LockSettings.h"

// Only a pointer is held here, so the declaration is enough.
class Picture;

/// What makes the hero stronger for a while.
struct BoosterData {
    SerializableGuid id;
    LocalizedString localizedName;
    const Picture* icon = nullptr;
    /// In seconds.
    float duration = 0.0f;
    AbilitySettings abilitySettings;
    /// From the second time on.
    ProductCost cost;
    LockSettings lockSettings;

    // The stored progress is kept under this id, so another guid for a booster would lose its
    // progress.
    uint32_t GetId() const { return id.GetShortId(); }
    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

class BoosterSettings final : public ContentSettings {
public:
    // Boosters refer to these entries directly, so the vector mustn't change while they exist.
    const std::vector<BoosterData>& GetBoosters() const { return _boosters; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<BoosterData> _boosters;
};
