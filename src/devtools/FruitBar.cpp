/*
 * Once a local user is active, gives him the listed fruits and as many of the pets as have a slot,
 * equips those pets and makes a button for each fruit. A click hangs the fruit on the tree or
 * takes it off. The clicks hold the fruits by reference, so these must outlive the buttons.
 */
#include "devtools/FruitBar.h"

#include "devtools/IconSlot.h"
#include "engine/ui/Button.h"
#include "game/fruits/Fruit.h"
#include "game/tree/DeathTree.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/Pet.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"

void FruitBar::Fields(FieldVisitor& fields) { fields("fruits", _fruits)("pets", _pets)("slot", _slot)("slots", _slots); }

template <class T>
static T& Give(UserClient& user, uint32_t id) {
    auto& item = dynamic_cast<T&>(*user.GetInventory().GetInventoryItemById(id));
    // Only what is still locked is given, so another start adds no second one.
    if (!item.IsUnlocked()) item.Gain(1);
    return item;
}

Routine FruitBar::BeginRoutine() {
    co_await Until(&UserClient::IsLocalActive);
    UserClient& user = *UserClient::GetLocal();
    Equipments& pets = user.GetHero().GetPetStatus().GetEquipments();
    // Pet 0 goes to slot 0 and so on, until slots or pets run out; pets beyond the last slot are
    // not given either.
    for (int32_t i = 0; i < pets.GetSize() && size_t(i) < _pets.size(); ++i) (void)pets.Equip(&Give<Pet>(user, _pets[size_t(i)]->GetId()), i);
    for (const FruitData* data : _fruits) {
        Fruit& fruit = Give<Fruit>(user, data->GetId());
        const IconSlot slot{fruit.GetLocalizedName().str, fruit.GetIcon()};
        _clicks += slot.Make(*_slot, *_slots).OnClickedEvent.Add([&fruit] { Toggle(fruit); });
    }
}

void FruitBar::Toggle(Fruit& fruit) {
    Equipments& places = UserClient::GetLocal()->Get<DeathTree>().GetFruitEquipments();
    // A slot of 0 or more means that it hangs already.
    if (fruit.GetSlot() >= 0) {
        (void)places.Unequip(fruit.GetSlot());
        return;
    }
    // The first that is free, or else the first of all.
    int32_t place = fruit.GetSlotIndexFirst();
    for (const int32_t slot : fruit.GetSlotIndexAll()) {
        if (places.GetEquipment(slot)) continue;
        place = slot;
        break;
    }
    (void)places.Equip(&fruit, place);
}
