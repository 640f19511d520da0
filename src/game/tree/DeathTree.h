#pragma once

#include "progression/growth/GrowingEntity.h"
#include "progression/locks/Notification.h"
#include "records/state/HeroRecords.h"

#include <memory>

class DeathTreeData;
class DeathTreeStats;
class Equipments;
class EvolutionSystem;
struct DeathTreeEvolutionPreset;

/// The player's death tree, which outlives every battle: all that it has grown, the fruits that it bears, and the stats
/// that all of it changes. On the field a WorldDeathTree stands for it. The DeathTreeManager takes the price of its growth.
class DeathTree final : public GrowingEntity {
public:
    DeathTree(const DeathTreeData& data, UserClient& user);
    ~DeathTree() override;

    const DeathTreeData& GetData() const { return _data; }
    uint32_t GetId() const override;

    /// Collects modifiers and is never active; the tree in a battle shares them.
    DeathTreeStats& GetDeathTreeStats() const { return *_deathTreeStats; }

    EvolutionSystem& GetEvolutionSystem() const { return *_evolutionSystem; }
    /// None where its data has no shapes.
    const DeathTreeEvolutionPreset* GetCurrentEvolutionPreset() const;

    Equipments& GetFruitEquipments() const { return *_fruitEquipments; }

    /// The red dot of its evolution.
    Notification& GetEvolutionNotification() { return _evolutionNotification; }
    void UpdateEvolutionNotification() { _evolutionNotification.Denotify(); }

    /// After the inventory.
    void LoadPersistentDataNew(const NewModels::DeathTree& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::DeathTree& data) const;

    void OnPromoCleared() override;

private:
    const DeathTreeData& _data;
    std::unique_ptr<EvolutionSystem> _evolutionSystem;
    std::unique_ptr<Equipments> _fruitEquipments;
    std::unique_ptr<DeathTreeStats> _deathTreeStats;
    Notification _evolutionNotification;
    Subscriptions _whileActive;
};
