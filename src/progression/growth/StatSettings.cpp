#include "progression/growth/StatSettings.h"

#include "engine/render/Picture.h"

void StatSettings::Fields(FieldVisitor& fields) {
    fields("statPointLocalizedName", _statPointLocalizedName)("statPointIcon", _statPointIcon)("statPointResetCost", _statPointResetCost);
    fields("stats", _stats)("statLevelUpOptions", _statLevelUpOptions)("statPointResetPopup", _statPointResetPopup);
}
