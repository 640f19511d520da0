/*
 * Adds levels, awakenings, potentials, abilities and red dots to an owned thing. Each growth step
 * changes its number, passes it to the ability handler if there is one, and replicates the record;
 * none of them takes the price. Stored numbers are loaded first, and Activate then builds the
 * handlers from them. Abilities start once the thing is both activated and unlocked, whichever
 * comes last. The red dots are made when first asked for, which needs the user to be set.
 */
#include "progression/items/Item.h"

#include "progression/abilities/AbilitySettings.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemData.h"
#include "state/UserClient.h"

#include <algorithm>
#include <limits>

Item::Item(const ItemData& data, int64_t amount) : InventoryItem(data, amount), _data(data) {}

// ---- levels

bool Item::HasLevel() const { return _data.HasLevel(); }
int32_t Item::GetMaxLevel() const { return _data.GetMaxLevel(); }
ItemCost Item::GetLevelUpCost(int32_t level) const { return _data.GetLevelUpCost().GetItemCost(level); }

void Item::LevelUp() {
    if (HasLevel() && IsUnlocked() && !IsMaxLevel()) ChangeLevel(_level + 1);
}

void Item::SetLevel(int32_t level, bool clamp) {
    // A negative maximum has to end here, since std::clamp is undefined when its upper bound is
    // below its lower one.
    if (!HasLevel() || !IsUnlocked() || GetMaxLevel() < 0) return;
    const int32_t possible = std::clamp(level, 0, GetMaxLevel());
    // With a maximum of 10, asking for 15 gives 10 if clamp is set and changes nothing otherwise;
    // 7 is taken either way. Setting the present level again still replicates and raises the
    // event.
    if (clamp || possible == level) ChangeLevel(possible);
}

// The handlers are missing before Activate, which later builds them with the level set here. The
// event comes last, so listeners find abilities, red dot and replica already up to date.
void Item::ChangeLevel(int32_t level) {
    _level = level;
    if (_ownedAbilityHandler) _ownedAbilityHandler->UpdateLevel(_level);
    if (_equippedAbilityHandler) _equippedAbilityHandler->UpdateLevel(_level);
    OnLevelChanged();
    UpdateReplica();
    OnLevelUpEvent();
}

// The next level has its own price, so the dot is worked out again even though no amount has
// changed.
void Item::OnLevelChanged() { UpdateLevelNotification(); }

// ---- awakenings

bool Item::HasAwakening() const { return _data.HasAwakening(); }
int32_t Item::GetMaxAwakening() const { return _data.GetMaxAwakening(); }
ItemCost Item::GetAwakeningUpCost(int32_t awakening) const { return _data.GetAwakeningUpCost().GetItemCost(awakening); }

void Item::AwakeningUp() {
    if (!HasAwakening() || !IsUnlocked() || IsMaxAwakening()) return;
    ++_awakening;
    if (_awakeningAbilityHandler) _awakeningAbilityHandler->UpdateLevel(_awakening);
    OnAwakeningChanged();
    UpdateReplica();
}

// ---- potentials

int32_t Item::GetMaxPotential() const { return static_cast<int32_t>(_data.GetPotentialAbilities().GetAbilities().size()); }

// Leaves out things that cost nothing at this step: with 5 of one and 0 of another, only the first
// is returned. A cost without an item is kept, and Inventory::CanPay refuses it, so such a step
// can't pass as free.
std::vector<ItemCost> Item::GetPotentialUpCost(int32_t potential) const {
    std::vector<ItemCost> costs;
    for (const ItemCostPreset& preset : _data.GetPotentialUpCosts()) {
        const ItemCost cost = preset.GetItemCost(potential);
        // Each step may take other things.
        if (!cost.Item || cost.Amount != 0) costs.push_back(cost);
    }
    return costs;
}

int32_t Item::GetPotentialUpRequiredLevel(int32_t potential) const {
    const std::vector<int32_t>& levels = _data.GetPotentialUpRequiredLevels();
    const bool hasNext = potential >= 0 && potential <= GetMaxPotential() && potential < std::ssize(levels);
    // With required levels 10, 20 and 30, potential 1 gives 20. Potential 3 is past the list and
    // gives the largest int32_t, a level that no comparison mistakes for reached.
    return hasNext ? levels[potential] : std::numeric_limits<int32_t>::max();
}

void Item::PotentialUp() {
    // Neither the required level nor the costs are looked at here; they are for the caller to
    // settle first.
    if (!HasPotentialAbility() || !IsUnlocked() || IsMaxPotential()) return;
    ++_potential;
    if (_potentialAbilityHandler) _potentialAbilityHandler->UpdateLevel(_potential);
    OnPotentialChanged();
    UpdateReplica();
}

// ---- abilities

bool Item::HasOwnedAbility() const { return _data.GetOwnedAbilities().IsValid(); }
bool Item::HasEquippedAbility() const { return _data.GetEquippedAbilities().IsValid(); }
bool Item::HasAwakeningAbility() const { return GetAwakeningSettings().IsValid(); }
bool Item::HasPotentialAbility() const { return _data.GetPotentialAbilities().IsValid(); }
const AbilitySettings& Item::GetAwakeningSettings() const { return _data.GetAwakeningAbilities(); }

void Item::MakeAbilityHandler(std::optional<AbilityHandler>& handler, const AbilitySettings& settings, int32_t level) {
    // An existing handler is kept, so activating twice doesn't build it anew, and settings that
    // aren't valid leave it empty.
    if (!handler && settings.IsValid()) handler.emplace(settings, level, *this);
}

// The equipped abilities are left out, because owning a thing doesn't mean wearing it.
void Item::ActivateAbilities() {
    if (_ownedAbilityHandler) _ownedAbilityHandler->Activate();
    if (_awakeningAbilityHandler) _awakeningAbilityHandler->Activate();
    if (_potentialAbilityHandler) _potentialAbilityHandler->Activate();
}

void Item::Activate() {
    // May open it at once.
    InventoryItem::Activate();
    // Built only now, when the stored level, awakening and potential are in place.
    MakeAbilityHandler(_ownedAbilityHandler, _data.GetOwnedAbilities(), _level);
    MakeAbilityHandler(_equippedAbilityHandler, _data.GetEquippedAbilities(), _level);
    MakeAbilityHandler(_awakeningAbilityHandler, GetAwakeningSettings(), _awakening);
    MakeAbilityHandler(_potentialAbilityHandler, _data.GetPotentialAbilities(), _potential);
    // Covers a thing that was unlocked before or whose lock opened a few lines above, when there
    // were no handlers to start yet.
    if (IsUnlocked()) ActivateAbilities();
}

void Item::HandleUnlocked() {
    InventoryItem::HandleUnlocked();
    // Both dots stay off while the thing is locked, so opening it can light them without any
    // change of level or amount.
    UpdateLevelNotification();
    UpdateSynthesisNotification();
    // Starts the abilities when the lock opens later in the game. If it opens during Activate, the
    // handlers are still empty on the first run and Activate starts them itself.
    if (IsActivated()) ActivateAbilities();
}

// ---- red dots

NotificationGroup& Item::GetNotification() {
    if (!_notification) {
        _notification = std::make_unique<NotificationGroup>();
        // Null for a thing without levels or without a level dot, just as the synthesis one is
        // null for a thing that can't be synthesized.
        _notification->AddNotification(GetLevelNotification(), false);
        _notification->AddNotification(GetSynthesisNotification(), false);
        _notification->UpdateIsNotified();
    }
    return *_notification;
}

Notification* Item::GetLevelNotification() {
    if (!_levelNotification && HasLevel() && _data.HasLevelNotification()) {
        _levelNotification = std::make_unique<Notification>();
        UpdateLevelNotification();
        const ItemCost cost = GetLevelUpCost(_level);
        InventoryItem* payment = GetUser().GetInventory().FindMeansOf(cost);
        // The price is paid with another item, so this one hears of a change only by listening
        // there; gaining that currency can then light the dot.
        if (payment) _onPaymentChanged = payment->OnAmountChangedEvent.Add([this](ISpend&) { UpdateLevelNotification(); });
    }
    return _levelNotification.get();
}

void Item::UpdateLevelNotification() {
    // Nothing is worked out until somebody has asked for the dot, which also keeps GetUser from
    // being called before a user is set.
    if (!_levelNotification) return;
    const ItemCost cost = GetLevelUpCost(_level);
    const bool canGrow = IsUnlocked() && HasLevel() && !IsMaxLevel();
    // At a price of 100, holding 99 leaves the dot off and 100 lights it; a locked means of
    // payment keeps it off too.
    _levelNotification->SetNotified(canGrow && GetUser().GetInventory().CanPay(cost));
}

Notification* Item::GetSynthesisNotification() {
    if (!_synthesisNotification && IsSynthesizable()) {
        _synthesisNotification = std::make_unique<Notification>();
        UpdateSynthesisNotification();
        // Subscribes to the item's own amount, so gaining or spending it moves the dot without
        // further calls.
        _onAmountChanged = OnAmountChangedEvent.Add([this](ISpend&) { UpdateSynthesisNotification(); });
    }
    return _synthesisNotification.get();
}

void Item::UpdateSynthesisNotification() {
    if (_synthesisNotification) _synthesisNotification->SetNotified(IsUnlocked() && IsSynthesizable() && GetAmount() >= SynthesisAmount);
}

// ---- the stored state

NewModels::InventoryItem Item::GetPersistentDataNew() const {
    // Starts from the base record, which already has the lock state and the amount, and adds the
    // three growth numbers.
    NewModels::InventoryItem data = InventoryItem::GetPersistentDataNew();
    data.level = _level;
    data.awakening = _awakening;
    data.potential = _potential;
    return data;
}

void Item::LoadPersistentDataNew(const NewModels::InventoryItem& data) {
    InventoryItem::LoadPersistentDataNew(data);
    // Written straight to the members rather than through ChangeLevel, so loading sends no replica
    // and raises no level event.
    _level = data.level;
    _awakening = data.awakening;
    _potential = data.potential;
}
