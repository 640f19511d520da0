#pragma once

#include "engine/core/OrderedMap.h"
#include "game/lucky/LuckyStagePool.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class Equipments;
class IEquipment;
class UserClient;

using LuckyStageEquipmentPool = LuckyStagePool<IEquipment*>;

/// The things that chance puts on the player for one lucky step, and his own ones, which come back in the end.
class LuckyStageEquipmentsCollection {
public:
    /// One kind of things, and the slots for it.
    struct LuckyEquipments {
        Equipments* TargetEquipments = nullptr;
        LuckyStageEquipmentPool EquipmentPool;
        /// Both belong to it.
        int32_t StartSlotIndex = 0;
        int32_t EndSlotIndex = 0;
        /// What the player wore himself, slot by slot; 0 is nothing.
        std::vector<uint32_t> OldEquipmentIds;
    };
    using Map = OrderedMap<std::string, LuckyEquipments>;

    explicit LuckyStageEquipmentsCollection(UserClient& user) : _user(user) {}

    /// By the tags of GameUtils::Tags: "Weapon", "Skill", "Branch" and so on.
    const Map& GetLuckyEquipments() const { return _tagToLuckyEquipments; }

    /// Everything that the player owns may be drawn.
    void Setup();
    /// Remembers what is worn, and fills the open slots by chance, from the first on, as far as there are enough things.
    void EquipLuckyAll();
    void EquipRevertAll();
    /// From one step to the next: his own things are those from before the run.
    void CopyOldEquipmentIdsFrom(const Map& other);

private:
    template <class Data>
    LuckyStageEquipmentPool CreateNewPool(const std::vector<const Data*>& items) const;
    void Add(std::string_view tag, Equipments& equipments, LuckyStageEquipmentPool pool, int32_t startSlot, int32_t endSlot);
    static void EquipLucky(LuckyEquipments& lucky);
    void EquipRevert(const LuckyEquipments& lucky) const;

    UserClient& _user;
    Map _tagToLuckyEquipments;
};
