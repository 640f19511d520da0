#pragma once

#include "progression/growth/AbilityPresets.h"
#include "progression/growth/Promo.h"

#include <optional>

class IPromoable;
class PromoSettings;

/// All promotions of one owner, lowest first, and the presets of what the dice have brought for them.
class Promos {
public:
    /// Without settings there are no promotions.
    Promos(const PromoSettings* settings, IPromoable& promoable);
    ~Promos();

    const PromoSettings* GetSettings() const { return _settings; }
    IPromoable& GetPromoable() const { return _promoable; }
    AbilityPresets& GetPresets() { return *_presets; }

    /// None for an id that isn't there.
    Promo* GetPromo(uint32_t id) const;
    /// From 0; none past the last.
    Promo* GetPromoByIndex(size_t index) const { return index < _promos.size() ? _promos[index].get() : nullptr; }
    const std::vector<std::unique_ptr<Promo>>& GetPromoAll() const { return _promos; }
    /// The promotion that one has: all below it are cleared too. None without any.
    Promo* GetHighestClearPromo() const;

    /// Those that the dice may change.
    std::vector<AbilitySlot*> GetDiceAllowedAbilitySlots() const;
    /// How many the player protects; that has its price.
    int32_t GetLockedPromoPresetSlotCount() const;

    void LoadPersistentDataNew(const NewModels::Promos& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Promos& data) const;

private:
    void TakeFromPreset();

    const PromoSettings* _settings;
    IPromoable& _promoable;
    std::vector<std::unique_ptr<Promo>> _promos;
    std::optional<AbilityPresets> _presets;
    Subscription _onPresetChanged;
};
