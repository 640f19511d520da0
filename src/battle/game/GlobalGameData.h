#pragma once

#include "battle/effects/StatusEffectData.h"
#include "engine/assets/Asset.h"
#include "engine/core/Math.h"
#include "framework/entities/EntitySpawn.h"

#include <vector>

class Material;
class SoundClip;
class UnitStatData;

/// What all kinds of game share.
class GlobalGameData final : public Asset {
public:
    /// Where enemies that wander choose their ways.
    Vec3 GetBoundMin() const { return _boundMin; }
    Vec3 GetBoundMax() const { return _boundMax; }
    /// Whoever is hit looks like this for a moment.
    const Material* GetFlashMaterial() const { return _flashMaterial; }
    const EntitySpawn& GetProjectileLaunchVFXSpawn() const { return _projectileLaunchVFXSpawn; }
    /// On a unit that is under a status effect.
    const EntitySpawn& GetStatusEffectVFXSpawn() const { return _statusEffectVFXSpawn; }
    const std::vector<StatusEffectData>& GetStatusEffectPresets() const { return _statusEffectPresets; }
    const std::vector<const UnitStatData*>& GetUnitStats() const { return _unitStats; }
    const SoundClip* GetBgmRef() const { return _bgmRef; }

    void Fields(FieldVisitor& fields) override;

private:
    Vec3 _boundMin{0.0f};
    Vec3 _boundMax{0.0f};
    const Material* _flashMaterial = nullptr;
    EntitySpawn _projectileLaunchVFXSpawn;
    EntitySpawn _statusEffectVFXSpawn;
    std::vector<StatusEffectData> _statusEffectPresets;
    std::vector<const UnitStatData*> _unitStats;
    const SoundClip* _bgmRef = nullptr;
};
