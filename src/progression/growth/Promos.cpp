/*
 * Builds one promotion for each entry of the settings and keeps the ability slots in step with the
 * presets. A promotion's place in the list is its index: stored slots are found by it, stored
 * promotions by id. Loading fills promotions, slots and presets, and only then lets the slots take
 * from the preset; once activated, a change of the active preset does that again.
 */
#include "progression/growth/Promos.h"

#include "progression/growth/PromoSettings.h"

#include <algorithm>

Promos::Promos(const PromoSettings* settings, IPromoable& promoable) : _settings(settings), _promoable(promoable) {
    if (settings) {
        // The size is read before the new entry goes in, so the first promotion gets index 0, the
        // second 1, and so on.
        for (const PromoData& data : settings->GetPromos()) _promos.push_back(std::make_unique<Promo>(data, static_cast<int32_t>(_promos.size()), *this));
    }
    // Built last, because the presets are handed this object, whose list of promotions is then
    // complete.
    _presets.emplace(*this, settings ? settings->GetMaxPreset() : 0);
}

Promos::~Promos() = default;

Promo* Promos::GetPromo(uint32_t id) const {
    for (const auto& promo : _promos) {
        if (promo->GetId() == id) return promo.get();
    }
    return nullptr;
}

Promo* Promos::GetHighestClearPromo() const {
    Promo* highest = nullptr;
    for (const auto& promo : _promos) {
        // Stops at the first gap: with cleared, cleared, open, cleared, the result is the one at
        // index 1, not the one at index 3.
        if (!promo->IsClear()) break;
        highest = promo.get();
    }
    return highest;
}

std::vector<AbilitySlot*> Promos::GetDiceAllowedAbilitySlots() const {
    std::vector<AbilitySlot*> slots;
    for (const auto& promo : _promos) {
        AbilitySlot& slot = promo->GetAbilitySlot();
        if (slot.IsUnlocked() && !slot.IsLockedInPreset()) slots.push_back(&slot);
    }
    return slots;
}

int32_t Promos::GetLockedPromoPresetSlotCount() const {
    return static_cast<int32_t>(std::ranges::count_if(_promos, [](const auto& promo) { return promo->GetAbilitySlot().IsUnlocked() && promo->GetAbilitySlot().IsLockedInPreset(); }));
}

void Promos::LoadPersistentDataNew(const NewModels::Promos& data) {
    for (size_t i = 0; i < _promos.size(); ++i) {
        if (const NewModels::Promo* record = data.promos.Find(_promos[i]->GetId())) _promos[i]->LoadPersistentDataNew(*record);
        // A promotion that has opened but isn't cleared yet was stored without its slot.
        if (const NewModels::AbilitySlot* record = data.abilitySlots.Find(i)) _promos[i]->GetAbilitySlot().LoadPersistentDataNew(*record);
    }
    _presets->LoadPersistentDataNew(data.abilityPresets);
    // Has to follow the loading of both slots and presets, or the slots would take from presets
    // that are not filled yet.
    TakeFromPreset();
}

void Promos::Activate() {
    _onPresetChanged = _presets->OnActivatedPresetChangedEvent.Add([this] { TakeFromPreset(); });
    for (const auto& promo : _promos) promo->Activate();
}

void Promos::UpdatePersistentDataNew(NewModels::Promos& data) const {
    for (size_t i = 0; i < _promos.size(); ++i) {
        _promos[i]->UpdatePersistentDataNew(data.promos[_promos[i]->GetId()]);
        _promos[i]->GetAbilitySlot().UpdatePersistentDataNew(data.abilitySlots[i]);
    }
    _presets->UpdatePersistentDataNew(data.abilityPresets);
}

void Promos::TakeFromPreset() {
    for (const auto& promo : _promos) promo->GetAbilitySlot().TakeFromPreset();
}
