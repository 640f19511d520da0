/*
 * Turns experience into levels. AddExp pays for one level after another, carries the rest over,
 * and reports a level-up before the change of experience.
 */
#include "progression/growth/LevelSystem.h"

#include "engine/core/Math.h"
#include "progression/growth/LevelSystemSettings.h"
#include "records/state/HeroRecords.h"

int32_t LevelSystem::GetMaxStep() const { return _settings.GetMaxStep(); }
int64_t LevelSystem::GetExpForLevelUp() const { return _settings.GetLevelUpExp().GetValueAt(_step); }

float LevelSystem::GetNormalizedExp() const {
    const int64_t needed = GetExpForLevelUp();
    return needed > 0 ? static_cast<float>(static_cast<double>(_exp) / static_cast<double>(needed)) : 0.0f;
}

void LevelSystem::AddExp(int64_t exp) {
    if (exp <= 0 || IsLevelMax()) return;
    const int32_t before = _step;
    _exp = SaturatingAdd(_exp, exp);
    // The need is read anew each round, as it depends on _step. With needs of 100, 150 and 200,
    // adding 300 at level 0 ends at level 2 with 50 left.
    while (!IsLevelMax() && _exp >= GetExpForLevelUp()) {
        _exp -= GetExpForLevelUp();
        ++_step;
    }
    if (IsLevelMax()) _exp = 0;
    if (_step != before) OnLevelUpEvent();
    OnExpChangedEvent();
}

void LevelSystem::LoadPersistentDataNew(const NewModels::Level& data) {
    _step = data.step;
    _exp = data.exp;
}

void LevelSystem::UpdatePersistentDataNew(NewModels::Level& data) const {
    data.step = _step;
    data.exp = _exp;
}
