#pragma once

#include "progression/abilities/Ability.h"

#include <memory>
#include <vector>

class AbilitySettings;

/// The abilities of one source, switched on and off together.
class AbilityHandler {
public:
    AbilityHandler() = default;
    AbilityHandler(const AbilitySettings& settings, int32_t level, IAbilityOwner& owner);

    void Activate();
    void Deactivate();
    bool IsActivated() const { return _isActivated; }
    /// Tells all of them.
    void UpdateLevel(int32_t level);

    /// Some outlive their time here, such as those that promotions keep in presets. A new one waits for the next Activate.
    void AddAbility(std::shared_ptr<Ability> ability);
    void ClearAbility();

    const std::vector<std::shared_ptr<Ability>>& GetAbilities() const { return _abilities; }
    /// None past the last.
    Ability* GetAbility(size_t index) const { return index < _abilities.size() ? _abilities[index].get() : nullptr; }

private:
    std::vector<std::shared_ptr<Ability>> _abilities;
    bool _isActivated = false;
};
