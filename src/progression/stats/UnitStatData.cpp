/*
 * Reads how a stat is presented and rejects data without a name.
 */
#include "progression/stats/UnitStatData.h"

#include "engine/render/Picture.h"

void UnitStatData::Fields(FieldVisitor& fields) {
    fields("attributeType", _attributeType)("localizedName", _localizedName)("icon", _icon)("display", _display);
    fields("isPercentValue", _isPercentValue);
}

void UnitStatData::OnFieldsRead() {
    // UnitStatManager uses this name as its key.
    if (GetName().empty()) throw ReadError("localizedName/str must be the name of the stat");
}
