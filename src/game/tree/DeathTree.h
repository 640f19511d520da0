#pragma once

#include "engine/core/Event.h"
#include "progression/growth/IEnhancable.h"
#include "progression/growth/IPromoable.h"
#include "progression/growth/IStatable.h"
#include "progression/items/GameEntity.h"
#include "progression/locks/Notification.h"
#include "records/state/HeroRecords.h"

#include <memory>

class DeathTreeData;
class DeathTreeStats;
class Enhancements;
class Equipments;
class EvolutionSystem;
class LevelSystem;
class Promos;
class StatSystem;
struct DeathTreeEvolutionPreset;

/// The player's death tree, which outlives every battle: all that it has grown, the fruits that it bears, and the stats
/// that all of it changes. On the field a WorldDeathTree stands for it.
class DeathTree final : public GameEntity, public IEnhancable, public IStatable, public IPromoable {
public:
    DeathTree(const DeathTreeData& data, UserClient& user);
    ~DeathTree() override;

    const DeathTreeData& GetData() const { return _data; }
    uint32_t GetId() const override;
    UserClient& GetUser() const override { return _user; }

    /// Collects modifiers and is never active; the tree in a battle shares them.
    DeathTreeStats& GetDeathTreeStats() const { return *_deathTreeStats; }

    // How it grows; the DeathTreeManager takes the price.
    LevelSystem& GetLevelSystem() const override { return *_levelSystem; }
    EvolutionSystem& GetEvolutionSystem() const { return *_evolutionSystem; }
    Enhancements& GetEnhancements() const { return *_enhancements; }
    StatSystem& GetStatSystem() const { return *_statSystem; }
    Promos& GetPromos() const { return *_promos; }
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
    int16_t GetEnhancementsPathId() const override;
    int16_t GetStatPointPathId() const override;
    int16_t GetStatsPathId() const override;
    int16_t GetPromosPathId() const override;
    int16_t GetPromoAbilitySlotsPathId() const override;
    int16_t GetPromoPresetSlotsPathId() const override;

private:
    UserClient& _user;
    const DeathTreeData& _data;
    std::unique_ptr<LevelSystem> _levelSystem;
    std::unique_ptr<EvolutionSystem> _evolutionSystem;
    std::unique_ptr<Enhancements> _enhancements;
    std::unique_ptr<StatSystem> _statSystem;
    std::unique_ptr<Promos> _promos;
    std::unique_ptr<Equipments> _fruitEquipments;
    std::unique_ptr<DeathTreeStats> _deathTreeStats;
    Notification _evolutionNotification;
    Subscriptions _whileActive;
};
