#pragma once

#include "engine/assets/Asset.h"
#include "framework/entities/PoolPreset.h"

#include <cstdint>
#include <memory>
#include <vector>

class ISkillAction;

/// Base of the data that skill actions are made from.
class SkillActionGenerator : public Asset {
public:
    virtual std::shared_ptr<ISkillAction> GenerateSkillAction() const = 0;
    /// What a skill shows as its damage at a level.
    virtual int64_t GetDamageAt(int32_t level) const { return 0; }

    /// The pools that an action needs before it first spawns anything.
    const std::vector<PoolPreset>& GetPoolPresets() const { return _poolPresets; }

    void Fields(FieldVisitor& fields) override { fields("poolPresets", _poolPresets); }

private:
    std::vector<PoolPreset> _poolPresets;
};
