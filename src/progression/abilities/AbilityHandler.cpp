/*
 * Builds the abilities of one source from its settings and passes activation and level changes on
 * to them.
 */
#include "progression/abilities/AbilityHandler.h"

#include "progression/abilities/AbilitySettings.h"

AbilityHandler::AbilityHandler(const AbilitySettings& settings, int32_t level, IAbilityOwner& owner) {
    for (const AbilityData& data : settings.GetAbilities()) {
        // An ability that can't be made is left out, so indices here may differ from those in the
        // settings.
        if (std::unique_ptr<Ability> ability = Ability::NewInstance(data, level, owner)) _abilities.push_back(std::move(ability));
    }
}

void AbilityHandler::Activate() {
    if (_isActivated) return;
    _isActivated = true;
    for (const auto& ability : _abilities) ability->Activate();
}

void AbilityHandler::Deactivate() {
    if (!_isActivated) return;
    _isActivated = false;
    for (const auto& ability : _abilities) ability->Deactivate();
}

void AbilityHandler::UpdateLevel(int32_t level) {
    for (const auto& ability : _abilities) ability->UpdateLevel(level);
}

void AbilityHandler::AddAbility(std::shared_ptr<Ability> ability) { _abilities.push_back(std::move(ability)); }

void AbilityHandler::ClearAbility() {
    // Effects must be taken back before the list is emptied: an ability that is also held
    // elsewhere would live on, still applied.
    Deactivate();
    _abilities.clear();
}
