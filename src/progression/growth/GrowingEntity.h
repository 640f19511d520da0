/*
 * Gives an entity its common growth by owning a level system, enhancements, stats and promotions.
 * It hands itself to the last three, each of which sees it through its own narrow interface and
 * gets the user and its path ids from the overrides here. A derived class passes settings and ids
 * to the constructor, and calls LoadGrowth before ActivateGrowth.
 */
#pragma once

#include "engine/core/Event.h"
#include "progression/growth/IEnhancable.h"
#include "progression/growth/IPromoable.h"
#include "progression/growth/IStatable.h"
#include "progression/items/GameEntity.h"

#include <memory>

class EnhancementSettings;
class Enhancements;
class ILevelSystemSettings;
class LevelSystem;
class PromoSettings;
class Promos;
class StatSettings;
class StatSystem;

/// What the hero and the death tree have in common: levels, lines to enhance, stats to train, and promotions.
class GrowingEntity : public GameEntity, public IEnhancable, public IStatable, public IPromoable {
public:
    // Defined in the .cpp, where the parts are complete types: a unique_ptr can't delete a type
    // that is only declared.
    ~GrowingEntity() override;

    UserClient& GetUser() const override { return _user; }
    LevelSystem& GetLevelSystem() const override { return *_levelSystem; }
    Enhancements& GetEnhancements() const { return *_enhancements; }
    StatSystem& GetStatSystem() const { return *_statSystem; }
    Promos& GetPromos() const { return *_promos; }

    int16_t GetEnhancementsPathId() const override { return _ids.enhancements; }
    int16_t GetStatPointPathId() const override { return _ids.statPoint; }
    int16_t GetStatsPathId() const override { return _ids.stats; }
    int16_t GetPromosPathId() const override { return _ids.promos; }
    int16_t GetPromoAbilitySlotsPathId() const override { return _ids.promoAbilitySlots; }
    int16_t GetPromoPresetSlotsPathId() const override { return _ids.promoPresetSlots; }

protected:
    /// Each may be none but the first.
    struct Settings {
        // LevelSystem keeps this reference, so the settings have to outlive the entity.
        const ILevelSystemSettings& levels;
        const EnhancementSettings* enhancements;
        const StatSettings* stats;
        const PromoSettings* promos;
    };
    /// Where in the stored state it is kept.
    struct PathIds {
        int16_t exp, step, enhancements, statPoint, stats, promos, promoAbilitySlots, promoPresetSlots;
    };

    GrowingEntity(UserClient& user, const Settings& settings, const PathIds& ids);

    /// Of NewModels::Hero or NewModels::DeathTree.
    template <class Model>
    void LoadGrowth(const Model& data);
    void ActivateGrowth();
    template <class Model>
    void UpdateGrowth(Model& data) const;

private:
    UserClient& _user;
    // A copy, so the ids given to the constructor may be a temporary.
    PathIds _ids;
    // Built before the stat system, which can ask for it through GetLevelSystem.
    std::unique_ptr<LevelSystem> _levelSystem;
    std::unique_ptr<Enhancements> _enhancements;
    std::unique_ptr<StatSystem> _statSystem;
    std::unique_ptr<Promos> _promos;
    // Declared last and so destroyed first, while the level system that it subscribes to still
    // exists.
    Subscriptions _whileActive;
};
