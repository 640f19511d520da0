#pragma once

#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"

class SoundSettings final : public Asset {
public:
    /// What an effect is played from.
    const EntitySpawn& GetAudioSourceSpawnInfo() const { return _audioSourceSpawnInfo; }
    /// So many copies of one effect are heard at once.
    int32_t GetDuplicatableSFXCount() const { return _duplicatableSFXCount; }

    void Fields(FieldVisitor& fields) override { fields("audioSourceSpawnInfo", _audioSourceSpawnInfo)("duplicatableSFXCount", _duplicatableSFXCount); }

private:
    EntitySpawn _audioSourceSpawnInfo;
    int32_t _duplicatableSFXCount = 3;
};
