/*
 * Carries changed fields of the state through a packet and puts them into a VT_GameState. A
 * ReplicaMap pairs each path with a value object; the value's short class name is written before
 * its content, so that the reader can create the right object. Reading does not check whether a
 * value belongs at its path. That is done by StateChange, which follows the path id through the
 * branches of the state and compares the class of the value with the type of the field.
 * ApplyReplicas does this for the whole map on trial before it changes anything.
 */
#include "records/state/Replicas.h"

#include "engine/core/Log.h"
#include "engine/core/Math.h"
#include "records/state/GameState.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/StringUtils.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

using namespace GameStateFieldPathIds;

// The count stands before the entries but is known only when all have been tried, so the entries
// are gathered in a packet of their own. Values that could not be written are also removed from
// the caller's map, which then holds just what the packet holds.
void WriteReplicas(Packet& packet, ReplicaMap& replicas) {
    Packet entries;
    std::vector<ReplicaFieldPath> failed;
    for (const auto& [path, value] : replicas) {
        try {
            // A packet for each entry: if the value throws halfway, its path and first bytes are
            // dropped with it and the entries before it stay whole.
            Packet entry;
            entry.Write(path.PathId);
            entry.Write(path.HasObjectId);
            if (path.HasObjectId) entry.Write(path.ObjectId);
            entry.Write(value->GetShortClassName());
            value->WritePacket(entry);
            entries.Write(entry.GetBuffer());
        } catch (const std::exception& error) {
            Log::Error(fmt::format("WriteReplicas :: {} is not saved: {}", GetName(path.PathId), error.what()));
            failed.push_back(path);
        }
    }
    // Removed after the loop, because the loop above is still walking the map.
    for (const ReplicaFieldPath& path : failed) replicas.Remove(path);
    packet.Write(static_cast<int32_t>(replicas.size()));
    packet.Write(entries.GetBuffer());
}

// Reads the fields in the order in which WriteReplicas puts them. An unknown class name ends the
// whole read with a ReadError.
ReplicaMap ReadReplicas(Packet& packet) {
    // Path id, flag, and a class name of two letters.
    const size_t count = packet.ReadCount(7);
    ReplicaMap replicas;
    for (size_t i = 0; i < count; ++i) {
        ReplicaFieldPath path(packet.ReadShort());
        // The key is in the packet only if the flag is set, and has to be read before the class
        // name that follows it.
        if (packet.ReadBool()) path = ReplicaFieldPath::Element(path.PathId, packet.ReadUInt());
        const std::string className = packet.ReadString();
        std::unique_ptr<IReplicaFieldValue> value = NewFieldValue(className);
        // Without the class nobody knows where the value ends, so the entries after it could not
        // be found either. The name comes from the packet and may hold anything, so it is
        // shortened for the message.
        if (!value) throw ReadError(fmt::format("ReadReplicas :: no value is of the class \"{}\"", StringUtils::ToOneLine(StringUtils::Cut(className, 10))));
        value->ReadPacket(packet);
        // If a path comes twice, the later value replaces the earlier one.
        replicas[path] = std::move(value);
    }
    return replicas;
}

namespace {

/// Puts one value where its path leads. On trial it changes nothing. Every function tells whether the path leads
/// there and the value fits.
class StateChange {
public:
    // Path and value are kept as references, so both must outlive this object. The functions below
    // use it as a temporary within one expression.
    StateChange(const ReplicaFieldPath& path, const IReplicaFieldValue& value, bool isTrial) : _path(path), _value(value), _isTrial(isTrial) {}

    bool Apply(NewModels::VT_GameState& state) const;

private:
    // The functions for the branches return false for a path id that is not theirs, which lets
    // their callers chain them with ||.
    bool ApplyHero(NewModels::Hero& hero) const;
    bool ApplyDeathTree(NewModels::DeathTree& tree) const;
    bool ApplyContents(NewModels::ContentProgresses& contents) const;
    bool ApplyUser(NewModels::VT_GameState& state) const;
    /// Tiers, their ability slots, the active preset and three presets have numbers in a row.
    bool ApplyPromos(NewModels::Promos& promos, int16_t promosId) const;
    /// Slots, the active preset and four presets have numbers in a row.
    bool ApplyEquipments(NewModels::Equipments& equipments, int16_t slotsId) const;

    // For bool and text these overloads are preferred to the template for numbers, so a bool field
    // takes a bool and nothing else: a sent 1 is refused.
    bool Set(bool& field) const { return SetExactly(field); }
    bool Set(std::string& field) const { return SetExactly(field); }
    template <class Number>
    bool Set(Number& field) const;
    template <class T>
    bool SetExactly(T& field) const;
    template <class Number, class Sent>
    bool SetFrom(Number& field) const;

    template <class T>
    bool SetElement(OrderedMap<uint32_t, T>& map) const;
    template <class Preset>
    bool SetPresetSlot(OrderedMap<uint32_t, Preset>& presets, uint32_t preset) const;
    template <class Event>
    bool SetEvent(NewModels::EventProgresses& events) const;
    bool ClearAds(NewModels::AdProgresses& ads) const;
    bool SetGuideQuest(NewModels::QuestProgresses& quests) const;

    // Null if the value is of another class. Nothing is converted here, so an int32_t is not found
    // when an int64_t is asked for.
    template <class T>
    const T* GetValue() const {
        const auto* value = dynamic_cast<const FieldValue<T>*>(&_value);
        return value ? &value->Value : nullptr;
    }

    const ReplicaFieldPath& _path;
    const IReplicaFieldValue& _value;
    bool _isTrial;
};

template <class T>
bool StateChange::SetExactly(T& field) const {
    const T* value = GetValue<T>();
    // A single field has no key; a path with one is meant for an element of a map and is refused.
    if (!value || _path.HasObjectId) return false;
    if (!_isTrial) field = *value;
    return true;
}

template <class Number, class Sent>
bool StateChange::SetFrom(Number& field) const {
    const Sent* value = GetValue<Sent>();
    if (!value || _path.HasObjectId) return false;
    // The class alone decides whether a number fits. A number out of range is no reason to refuse,
    // since it is clamped below.
    if (_isTrial) return true;
    if constexpr (std::is_floating_point_v<Number>) {
        // Not clamped, but a float may round: 16777217 is stored as 16777216.
        field = static_cast<Number>(*value);
    } else {
        int64_t whole = 0;
        if constexpr (std::is_floating_point_v<Sent>) whole = ToInt64(*value);
        else whole = *value;
        // Both limits are compared as int64_t, so the field's type must have limits that fit into
        // it. For an int32_t field 5000000000 becomes 2147483647, and for a uint32_t field -1
        // becomes 0.
        field = static_cast<Number>(std::clamp<int64_t>(whole, std::numeric_limits<Number>::min(), std::numeric_limits<Number>::max()));
    }
    return true;
}

// Tries the number classes one after another. A value has one class, so the first match settles
// it; a path with a key fails in all of them.
template <class Number>
bool StateChange::Set(Number& field) const {
    // Some numbers are sent wider than they are stored.
    return SetFrom<Number, int32_t>(field) || SetFrom<Number, int64_t>(field) || SetFrom<Number, uint32_t>(field) ||
           SetFrom<Number, uint8_t>(field) || SetFrom<Number, float>(field) || SetFrom<Number, double>(field);
}

template <class T>
bool StateChange::SetElement(OrderedMap<uint32_t, T>& map) const {
    const T* value = GetValue<T>();
    if (!value || !_path.HasObjectId) return false;
    // Replaces the whole element, or adds it if the key is new. Members are not merged with those
    // of the old element.
    if (!_isTrial) map[_path.ObjectId] = *value;
    return true;
}

// The path id has already chosen the preset; the key in the path is that of the slot within it.
template <class Preset>
bool StateChange::SetPresetSlot(OrderedMap<uint32_t, Preset>& presets, uint32_t preset) const {
    if (!_isTrial) return SetElement(presets[preset].slots);
    // Looking up presets[preset] would add a missing preset even on trial, so the trial uses an
    // empty one that is thrown away.
    Preset none;
    return SetElement(none.slots);
}

template <class Event>
bool StateChange::SetEvent(NewModels::EventProgresses& events) const {
    const Event* value = GetValue<Event>();
    if (!value || !_path.HasObjectId) return false;
    // Adds the event if its id is new. Assigning to progress also changes the class it holds, if
    // the event had another one before.
    if (!_isTrial) events.events[_path.ObjectId].progress = *value;
    return true;
}

// An EmptyMap without a key empties the whole map. It shares its path id with the single ads,
// which come with a key.
bool StateChange::ClearAds(NewModels::AdProgresses& ads) const {
    if (!GetValue<EmptyMap>() || _path.HasObjectId) return false;
    if (!_isTrial) ads.ads.clear();
    return true;
}

// The field is optional, so two classes fit: a QuestProgress sets it and NoValue clears it. Any
// other class is refused.
bool StateChange::SetGuideQuest(NewModels::QuestProgresses& quests) const {
    const NewModels::QuestProgress* value = GetValue<NewModels::QuestProgress>();
    if ((!value && !GetValue<NoValue>()) || _path.HasObjectId) return false;
    // Here a null value can only mean NoValue, since the check above has let nothing else through.
    if (!_isTrial) quests.guideQuestProgress = value ? std::optional(*value) : std::nullopt;
    return true;
}

bool StateChange::ApplyPromos(NewModels::Promos& promos, int16_t promosId) const {
    // The difference is an int, so an id below promosId gives a negative number and ends in
    // default. promosId + 4 leads to preset 1, as 4 - 3 = 1.
    switch (const int index = _path.PathId - promosId) {
        case 0: return SetElement(promos.promos);
        case 1: return SetElement(promos.abilitySlots);
        case 2: return Set(promos.abilityPresets.activatedPresetId);
        case 3: case 4: case 5: return SetPresetSlot(promos.abilityPresets.presets, static_cast<uint32_t>(index - 3));
        default: return false;
    }
}

bool StateChange::ApplyEquipments(NewModels::Equipments& equipments, int16_t slotsId) const {
    switch (const int index = _path.PathId - slotsId) {
        case 0: return SetElement(equipments.slots);
        case 1: return Set(equipments.presets.activatedPresetId);
        // slotsId + 2 is preset 0 and slotsId + 5 is preset 3.
        case 2: case 3: case 4: case 5: return SetPresetSlot(equipments.presets.presets, static_cast<uint32_t>(index - 2));
        default: return false;
    }
}

bool StateChange::ApplyHero(NewModels::Hero& hero) const {
    switch (_path.PathId) {
        case Hero_Level_Step_Id: return Set(hero.level.step);
        case Hero_Level_Exp_Id: return Set(hero.level.exp);
        case Hero_Enhancements_Enhancements_Id: return SetElement(hero.enhancements.enhancements);
        case Hero_Stats_StatsPoint_Id: return Set(hero.stats.statPoint);
        case Hero_Stats_Stats_Id: return SetElement(hero.stats.stats);
        case Hero_Skills_CastMode_Id: return Set(hero.skills.castMode);
        default:
            // Each call covers a row of ids that starts at the one given, six long for both kinds.
            // The rows must not overlap: otherwise the first one in which the class fits would
            // take the value.
            return ApplyPromos(hero.promos, Hero_Promos_Promos_Id) ||
                   ApplyEquipments(hero.equipmentEquipments, Hero_EquipmentEquipments_Slots_Id) ||
                   ApplyEquipments(hero.skills.equipments, Hero_Skills_Equipments_Slots_Id) ||
                   ApplyEquipments(hero.costumeEquipments, Hero_CostumeEquipments_Slots_Id) ||
                   ApplyEquipments(hero.pets.equipments, Hero_Pets_Equipments_Slots_Id);
    }
}

bool StateChange::ApplyDeathTree(NewModels::DeathTree& tree) const {
    switch (_path.PathId) {
        case DeathTree_Level_Step_Id: return Set(tree.level.step);
        case DeathTree_Level_Exp_Id: return Set(tree.level.exp);
        case DeathTree_Evolution_Step_Id: return Set(tree.evolution.step);
        case DeathTree_Enhancements_Enhancements_Id: return SetElement(tree.enhancements.enhancements);
        case DeathTree_Stats_StatsPoint_Id: return Set(tree.stats.statPoint);
        case DeathTree_Stats_Stats_Id: return SetElement(tree.stats.stats);
        default:
            // The same two row functions as for the hero, with the starting ids of the death tree.
            // A new field within a row has to be added for both.
            return ApplyPromos(tree.promos, DeathTree_Promos_Promos_Id) ||
                   ApplyEquipments(tree.fruitEquipments, DeathTree_FruitEquipments_Slots_Id);
    }
}

bool StateChange::ApplyContents(NewModels::ContentProgresses& contents) const {
    switch (_path.PathId) {
        case Contents_Passes_Passes_Id: return SetElement(contents.passes.passes);
        case Contents_Quests_LastRefreshTime_Id: return Set(contents.quests.lastRefreshTime);
        case Contents_Quests_GuideQuestId_Id: return Set(contents.quests.guideQuestId);
        // The one field in this branch that can also be cleared, hence its own function instead of
        // Set.
        case Contents_Quests_GuideQuestProgress_Id: return SetGuideQuest(contents.quests);
        case Contents_Quests_Quests_Id: return SetElement(contents.quests.quests);
        case Contents_Boosters_Boosters_Id: return SetElement(contents.boosters.boosters);
        case Contents_OfflineRewards_HasRewardSimulationTime_Id: return Set(contents.offlineRewards.hasRewardSimulationTime);
        case Contents_OfflineRewards_RewardSimulationTime_Id: return Set(contents.offlineRewards.rewardSimulationTime);
        case Contents_OfflineRewards_RewardReceivedCount_Id: return Set(contents.offlineRewards.rewardReceivedCount);
        case Contents_OfflineRewards_LastTracedTime_Id: return Set(contents.offlineRewards.lastTracedTime);
        case Contents_OfflineRewards_LastRewardReceivedTime_Id: return Set(contents.offlineRewards.lastRewardReceivedTime);
        case Contents_DailyRewards_TotalDailyRewardReceivedDay_Id: return Set(contents.dailyRewards.totalDailyRewardReceivedDay);
        case Contents_DailyRewards_LastDailyRewardReceivedDay_Id: return Set(contents.dailyRewards.lastDailyRewardReceivedDay);
        case Contents_DailyRewards_LastDailyRewardReceivedTime_Id: return Set(contents.dailyRewards.lastDailyRewardReceivedTime);
        case Contents_DailyRewards_LastFixedDailyRewardReceivedTime_Id: return Set(contents.dailyRewards.lastFixedDailyRewardReceivedTime);
        default: return false;
    }
}

// The last branch that Apply tries, so false from here means that the path has no place in the
// state.
bool StateChange::ApplyUser(NewModels::VT_GameState& state) const {
    switch (_path.PathId) {
        case UserStats_ConnectionCount_Id: return Set(state.userStats.connectionCount);
        case UserStats_HeroPower_Id: return Set(state.userStats.heroPower);
        case UserStats_DeathTreePower_Id: return Set(state.userStats.deathTreePower);
        case UserStats_HighestStageStep_Id: return Set(state.userStats.highestStageStep);
        case UserStats_TotalConnectionMinutes_Id: return Set(state.userStats.totalConnectionMinutes);
        case UserStats_TodayConnectionMinutes_Id: return Set(state.userStats.todayConnectionMinutes);
        case GameSettings_MusicVolume_Id: return Set(state.gameSettings.musicVolume);
        case GameSettings_SoundVolume_Id: return Set(state.gameSettings.soundVolume);
        case GameSettings_FPS_Id: return Set(state.gameSettings.fps);
        case GameSettings_Language_Id: return Set(state.gameSettings.language);
        case GameSettings_CameraZoomMode_Id: return Set(state.gameSettings.cameraZoomMode);
        case GameSettings_VFXEnabled_Id: return Set(state.gameSettings.vfxEnabled);
        case GameSettings_FloatingPopupEnabled_Id: return Set(state.gameSettings.floatingPopupEnabled);
        case GameSettings_DisplayAcquiredEnabled_Id: return Set(state.gameSettings.displayAcquiredEnabled);
        case GameSettings_CameraShakerEnabled_Id: return Set(state.gameSettings.cameraShakerEnabled);
        case GameSettings_CameraFollowMode_Id: return Set(state.gameSettings.cameraFollowMode);
        case GameSettings_AutoPowerSaveEnabled_Id: return Set(state.gameSettings.autoPowerSaveEnabled);
        case Tutorials_IsCompleted_Id: return Set(state.tutorials.isCompleted);
        case Tutorials_CurrentStep_Id: return Set(state.tutorials.currentStep);
        default: return false;
    }
}

// A path id with a case of its own is settled there: if the class does not fit, the result is
// false and no other branch is tried.
bool StateChange::Apply(NewModels::VT_GameState& state) const {
    switch (_path.PathId) {
        case Header_Version_Id: return Set(state.header.version);
        case Shop_Products_Id: return SetElement(state.shop.products);
        case Shop_Chests_Id: return SetElement(state.shop.chests);
        case Ads_LastRefreshTimeId: return Set(state.ads.lastRefreshTime);
        case Ads_RemoveAdsId: return Set(state.ads.removeAds);
        // The first needs a key and the second must have none, so at most one of them applies.
        case Ads_Ads_Id: return SetElement(state.ads.ads) || ClearAds(state.ads);
        case Inventory_Items_Id: return SetElement(state.inventory.items);
        case Worlds_LastProgressWorldId_Id: return Set(state.worlds.lastProgressWorldId);
        case Worlds_LastProgressStageDifficulty_Id: return Set(state.worlds.lastProgressStageDifficulty);
        case Worlds_LastRefreshTime_Id: return Set(state.worlds.lastRefreshTime);
        case Worlds_Worlds_Id: return SetElement(state.worlds.worlds);
        case Worlds_WorldGroups_Id: return SetElement(state.worlds.worldGroups);
        case Stages_Stages_Id: return SetElement(state.stages.stages);
        case Stages_Settings_StageMode_Id: return Set(state.stages.settings.stageMode);
        case Stages_Settings_LuckyStageUISkip_Id: return Set(state.stages.settings.luckyStageUISkip);
        case Stages_Settings_LuckyStageAutoStart_Id: return Set(state.stages.settings.luckyStageAutoStart);
        case Collections_EnemyCollection_Items_Id: return SetElement(state.collections.enemyCollection.items);
        case Events_Events_Id:
            // All kinds of events share one path id. The class of the value decides which of the
            // three calls takes it.
            return SetEvent<NewModels::DailyEventProgress>(state.events) || SetEvent<NewModels::ShopEventProgress>(state.events) ||
                   SetEvent<NewModels::SpecialDrawEventProgress>(state.events);
        default: return ApplyHero(state.hero) || ApplyDeathTree(state.deathTree) || ApplyContents(state.contents) || ApplyUser(state);
    }
}

}

// Tells whether a path and a value belong together without needing a state from the caller. The
// answer depends on the path and the class of the value, not on what the state holds, so one
// static state serves every call.
bool HasPlace(const ReplicaFieldPath& path, const IReplicaFieldValue& value) {
    // A trial changes nothing in it.
    static NewModels::VT_GameState state;
    return StateChange(path, value, true).Apply(state);
}

// Reports a value that does not belong at its path by returning false, where ApplyReplicas throws.
bool ApplyReplica(const ReplicaFieldPath& path, const IReplicaFieldValue& value, NewModels::VT_GameState& state) {
    return StateChange(path, value, false).Apply(state);
}

void ApplyReplicas(const ReplicaMap& replicas, NewModels::VT_GameState& state) {
    // The first round checks all entries and the second applies them. With ten entries of which
    // the last does not fit, the error is thrown before the first nine have changed the state.
    // Applying does not alter whether a later entry fits, so the result of the trial still holds
    // in the second round.
    for (const bool isTrial : {true, false}) {
        for (const auto& [path, value] : replicas) {
            if (!StateChange(path, *value, isTrial).Apply(state)) {
                throw ReadError(fmt::format("ApplyReplicas :: no value of the class \"{}\" belongs at path {}", value->GetShortClassName(), path.PathId));
            }
        }
    }
}
