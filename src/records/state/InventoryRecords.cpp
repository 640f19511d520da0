/*
 * The hasBigAmount flag goes before the amount, so that a reader knows which of the two forms
 * comes next.
 */
#include "records/state/InventoryRecords.h"

void NewModels::InventoryItem::ByteFields(FieldVisitor& fields) {
    fields("isUnlocked", isUnlocked);
    // When reading, the stored flag replaces this value, and emplace then makes the number that is
    // read into.
    bool hasBigAmount = fAmount.has_value();
    fields("hasBigAmount", hasBigAmount);
    if (hasBigAmount) fields("fAmount", fAmount ? *fAmount : fAmount.emplace());
    else fields("amount", amount);
    fields("level", level)("awakening", awakening)("potential", potential);
}
