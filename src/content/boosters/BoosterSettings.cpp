/*
 * Reads the boosters' data and refuses those without a positive duration.
 */
#include "content/boosters/BoosterSettings.h"

#include "engine/render/Picture.h"

void BoosterData::Fields(FieldVisitor& fields) {
    fields("id", id)("localizedName", localizedName)("icon", icon)("duration", duration);
    fields("abilitySettings", abilitySettings)("cost", cost)("lockSettings", lockSettings);
}

void BoosterData::OnFieldsRead() const {
    // Written this way round, it refuses NaN as well as 0 and -1, which Booster would take for
    // Endless.
    if (!(duration > 0.0f)) throw ReadError("a booster needs a duration");
}

void BoosterSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("boosters", _boosters);
}
