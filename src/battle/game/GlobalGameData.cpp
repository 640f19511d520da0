/*
 * Binds by name what all kinds of game share, among it the unit stats that GameManager::Setup
 * passes on to UnitStatManager.
 */
#include "battle/game/GlobalGameData.h"

#include "engine/audio/SoundClip.h"
#include "engine/core/Fields.h"
#include "engine/render/Material.h"
#include "progression/stats/UnitStatData.h"

void GlobalGameData::Fields(FieldVisitor& fields) {
    fields("boundMin", _boundMin)("boundMax", _boundMax)("flashMaterial", _flashMaterial)("projectileLaunchVFXSpawn", _projectileLaunchVFXSpawn)(
        "statusEffectVFXSpawn", _statusEffectVFXSpawn)("statusEffectPresets", _statusEffectPresets)("unitStats", _unitStats)("bgmRef", _bgmRef);
}
