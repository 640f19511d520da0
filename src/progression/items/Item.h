#pragma once

#include "progression/abilities/AbilityHandler.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/ItemCostPreset.h"
#include "progression/locks/Notification.h"
#include "progression/locks/NotificationGroup.h"

#include <optional>

class AbilitySettings;
class ItemData;

/// A thing that grows by levels, awakenings and potentials, and gives the hero abilities. Growing is free here: whoever
/// lets it grow has taken the price.
class Item : public InventoryItem, public IAbilityOwner {
public:
    /// Each after its value has changed.
    Event<> OnLevelUpEvent;
    Event<> OnAwakeningUpEvent;
    Event<> OnPotentialUpEvent;

    /// As many make one of something better.
    static constexpr int64_t SynthesisAmount = 5;

    Item(const ItemData& data, int64_t amount);

    const ItemData& GetItemData() const { return _data; }
    UserClient& GetUser() const override { return InventoryItem::GetUser(); }

    // ---- levels
    bool HasLevel() const;
    int32_t GetLevel() const { return _level; }
    int32_t GetMaxLevel() const;
    bool IsMaxLevel() const { return _level >= GetMaxLevel(); }
    ItemCost GetLevelUpCost(int32_t level) const;
    void LevelUp();
    /// Beyond the ends it goes to them with `clamp`, and is refused without.
    void SetLevel(int32_t level, bool clamp);

    // ---- awakenings
    bool HasAwakening() const;
    int32_t GetAwakening() const { return _awakening; }
    int32_t GetMaxAwakening() const;
    bool IsMaxAwakening() const { return _awakening >= GetMaxAwakening(); }
    ItemCost GetAwakeningUpCost(int32_t awakening) const;
    void AwakeningUp();

    // ---- potentials
    int32_t GetPotential() const { return _potential; }
    /// As many as there are abilities for them.
    int32_t GetMaxPotential() const;
    bool IsMaxPotential() const { return _potential >= GetMaxPotential(); }
    /// All of them are to be paid; without those of which this step takes none.
    std::vector<ItemCost> GetPotentialUpCost(int32_t potential) const;
    /// The largest number where there is no further potential.
    int32_t GetPotentialUpRequiredLevel(int32_t potential) const;
    void PotentialUp();

    // ---- abilities, from the activation on; none where the data has none
    bool HasOwnedAbility() const;
    bool HasEquippedAbility() const;
    bool HasAwakeningAbility() const;
    bool HasPotentialAbility() const;
    AbilityHandler* GetOwnedAbilityHandler() { return Find(_ownedAbilityHandler); }
    AbilityHandler* GetEquippedAbilityHandler() { return Find(_equippedAbilityHandler); }
    AbilityHandler* GetAwakeningAbilityHandler() { return Find(_awakeningAbilityHandler); }
    AbilityHandler* GetPotentialAbilityHandler() { return Find(_potentialAbilityHandler); }

    // ---- red dots
    /// The dots of this thing together.
    NotificationGroup& GetNotification();
    /// The next level can be paid; none where nothing has to say so.
    Notification* GetLevelNotification();
    /// There are enough of it to make something better; none where nothing can be made.
    Notification* GetSynthesisNotification();

    void Activate() override;
    NewModels::InventoryItem GetPersistentDataNew() const override;
    void LoadPersistentDataNew(const NewModels::InventoryItem& data) override;

protected:
    void HandleUnlocked() override;
    virtual void OnLevelChanged();
    virtual void OnAwakeningChanged() { OnAwakeningUpEvent(); }
    virtual void OnPotentialChanged() { OnPotentialUpEvent(); }
    virtual const AbilitySettings& GetAwakeningSettings() const;

private:
    static AbilityHandler* Find(std::optional<AbilityHandler>& handler) { return handler ? &*handler : nullptr; }
    void MakeAbilityHandler(std::optional<AbilityHandler>& handler, const AbilitySettings& settings, int32_t level);
    void ActivateAbilities();
    void ChangeLevel(int32_t level);
    void UpdateLevelNotification();
    void UpdateSynthesisNotification();

    const ItemData& _data;
    int32_t _level = 0;
    int32_t _awakening = 0;
    int32_t _potential = 0;

    std::optional<AbilityHandler> _ownedAbilityHandler;
    std::optional<AbilityHandler> _equippedAbilityHandler;
    std::optional<AbilityHandler> _awakeningAbilityHandler;
    std::optional<AbilityHandler> _potentialAbilityHandler;

    std::unique_ptr<NotificationGroup> _notification;
    std::unique_ptr<Notification> _levelNotification;
    std::unique_ptr<Notification> _synthesisNotification;
    Subscription _onPaymentChanged;
    Subscription _onAmountChanged;
};
