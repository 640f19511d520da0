#pragma once

#include "engine/assets/Asset.h"
#include "framework/addressables/AddressablesLoadArgs.h"
#include "progression/items/ItemCostPreset.h"
#include "progression/locks/LockSettings.h"
#include "records/values/LocalizedString.h"

class BaseStageGenerator;
class Picture;
enum class EStageType;

/// What entering a world takes.
enum class EEnterLimitation { None, Unlimited, Cost, UntilClear, DailyLimited };
/// Whether a world has one progress, or one for each of its difficulties.
enum class EStageDifficultyMode { Single, Multiple };

/// A battlefield with a theme: its levels, how it is entered, and the stages that are played there, one for each
/// difficulty.
class WorldData final : public Asset {
public:
    uint32_t GetId() const { return GetShortId(); }
    const LocalizedString& GetLocalizedName() const { return _localizedName; }
    const LocalizedString& GetLocalizedDes() const { return _localizedDes; }
    const Picture* GetIcon() const { return _icon; }
    /// Not offered in the menu of worlds.
    bool IsHidden() const { return _isHidden; }
    bool IsContentReady() const { return _isContentReady; }
    /// Among the worlds of its stage type, from 0 on.
    int32_t GetOrderInType() const { return _orderInType; }
    /// Menus and quests know groups of worlds by it.
    const std::string& GetTag() const { return _tag; }
    /// Worlds of one group share their entries.
    const std::string& GetWorldEnterGroupName() const { return _worldEnterGroupName; }
    /// What can be won there.
    const std::vector<const Picture*>& GetEnemyIcons() const { return _acquirableIcons; }
    const std::vector<AddressablesLoadArgs>& GetAddressablesLoadArgsList() const { return _addressablesLoadArgsList; }

    EEnterLimitation GetEnterLimitation() const { return _enterLimitation; }
    /// "10:00~12:00"; empty is always.
    const std::string& GetEnterableTime() const { return _enterableTime; }
    /// On this day of the week, Sunday is 0.
    bool IsEnterableOn(int dayOfWeek) const;
    const ItemCostPreset& GetEnterCost() const { return _enterCost; }
    /// A day.
    int32_t GetMaxEnter() const { return _maxEnter; }
    bool CanSkip() const { return _canSkip; }

    EStageDifficultyMode GetStageDifficultyMode() const { return _stageDifficultyMode; }
    const std::vector<const BaseStageGenerator*>& GetStageGenerators() const { return _stageGenerators; }
    /// None for a difficulty that it doesn't have.
    const BaseStageGenerator* GetStageGenerator(int32_t difficulty) const;
    /// That of the first difficulty, which says what kind of world it is.
    const BaseStageGenerator& GetStageGenerator() const { return *_stageGenerators.front(); }
    EStageType GetStageType() const;
    /// By difficulty.
    const std::vector<LockSettings>& GetLocks() const { return _locks; }
    /// Empty without one.
    const std::string& GetLeaderboardName() const { return _leaderboardName; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    LocalizedString _localizedName;
    LocalizedString _localizedDes;
    const Picture* _icon = nullptr;
    bool _isHidden = false;
    bool _isContentReady = false;
    int32_t _orderInType = 0;
    std::string _tag;
    std::string _worldEnterGroupName;
    std::vector<const Picture*> _acquirableIcons;
    std::vector<AddressablesLoadArgs> _addressablesLoadArgsList;
    EEnterLimitation _enterLimitation = EEnterLimitation::None;
    std::string _enterableTime;
    /// The sum of its days: 1 is Sunday, 2 Monday, 64 Saturday. 0 and 255 are all.
    int32_t _enterableDay = 0;
    ItemCostPreset _enterCost;
    int32_t _maxEnter = 0;
    bool _canSkip = false;
    EStageDifficultyMode _stageDifficultyMode = EStageDifficultyMode::Single;
    std::vector<const BaseStageGenerator*> _stageGenerators;
    std::vector<LockSettings> _locks;
    std::string _leaderboardName;
};
