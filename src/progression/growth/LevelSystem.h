#pragma once

#include "engine/core/Event.h"

#include <cstdint>

class ILevelSystemSettings;

namespace NewModels {
struct Level;
}

/// Counts experience into levels: the hero's, the death tree's, those of chests. It stores nothing; its owner reports
/// the changes.
class LevelSystem {
public:
    /// Once for all levels that were gained together.
    Event<> OnLevelUpEvent;
    Event<> OnExpChangedEvent;

    /// The settings outlive it.
    explicit LevelSystem(const ILevelSystemSettings& settings) : _settings(settings) {}

    /// The level, from 0 on.
    int32_t GetStep() const { return _step; }
    int32_t GetMaxStep() const;
    bool IsLevelMax() const { return _step >= GetMaxStep(); }
    /// Towards the next level.
    int64_t GetExp() const { return _exp; }
    int64_t GetExpForLevelUp() const;
    /// From 0 to 1, for bars.
    float GetNormalizedExp() const;

    /// What goes beyond the last level is lost.
    void AddExp(int64_t exp);

    void LoadPersistentDataNew(const NewModels::Level& data);
    void UpdatePersistentDataNew(NewModels::Level& data) const;

private:
    const ILevelSystemSettings& _settings;
    int32_t _step = 0;
    int64_t _exp = 0;
};
