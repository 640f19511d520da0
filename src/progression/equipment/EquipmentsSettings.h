/*
 * Reads from content how many slots an equipment set has, how many presets it offers and what
 * locks its slots, and ends the read with an error when these numbers don't fit together.
 */
#pragma once

#include "progression/locks/LockSettings.h"

#include <vector>

/// Slots for one kind of things, with several presets to change between.
class EquipmentsSettings {
public:
    int32_t GetSize() const { return _size; }
    bool HasPreset() const { return _hasPreset; }
    int32_t GetMaxPreset() const { return _maxPreset; }
    /// One for each slot.
    const std::vector<LockSettings>& GetLockSettings() const { return _lockSettings; }

    void Fields(FieldVisitor& fields) { fields("size", _size)("hasPreset", _hasPreset)("maxPreset", _maxPreset)("lockSettings", _lockSettings); }
    void OnFieldsRead() const {
        // A size of 4 with 3 entries throws; no default lock fills the gap.
        if (std::ssize(_lockSettings) != _size) throw ReadError("each slot needs its lockSettings");
        // 4 still passes and 5 throws. The stored state has to get more room before this limit is
        // raised.
        if (_maxPreset > 4) throw ReadError("the stored state has room for 4 presets");
    }

private:
    int32_t _size = 0;
    bool _hasPreset = true;
    int32_t _maxPreset = 0;
    std::vector<LockSettings> _lockSettings;
};

class SkillEquipmentsSettings final : public EquipmentsSettings {};

struct PetStatusSettings {
    EquipmentsSettings equipmentsSettings;

    void Fields(FieldVisitor& fields) { fields("equipmentsSettings", equipmentsSettings); }
};
