/*
 * Gives the fields of the state fixed 16-bit numbers, so that a change can travel as a number
 * instead of a dotted path. The numbers are grouped by the part of the state they belong to, with
 * gaps between the groups, and GetAll and GetName lead from a number back to its path. Sender and
 * receiver have to agree on them, so a number in use can't be moved or given to another field.
 * Presets are reached by arithmetic on these numbers, which makes their order part of their
 * meaning.
 */
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

/// The numbers under which changed fields of the state travel. A change of one element of a map has the map's
/// number and the element's key. The slots of preset N have the number of preset 0 plus N; the activated preset
/// that of preset 0 minus 1.
namespace GameStateFieldPathIds {

inline constexpr int16_t Header_Version_Id = 1;

// Products and chests are kept by id, so a change of one product travels as 101 with the product's
// id as the key.
inline constexpr int16_t Shop_Products_Id = 101;
inline constexpr int16_t Shop_Chests_Id = 102;

// The refresh time and removeAds are single values and need no key; 203 needs the id of the ad
// besides.
inline constexpr int16_t Ads_LastRefreshTimeId = 201;
inline constexpr int16_t Ads_RemoveAdsId = 202;
inline constexpr int16_t Ads_Ads_Id = 203;

// One item changes under 401 with its id as the key. Its amount, levels and other members have no
// numbers of their own.
inline constexpr int16_t Inventory_Items_Id = 401;

// The two members of Level have a number each, so exp can change under 502 without step being
// sent.
inline constexpr int16_t Hero_Level_Step_Id = 501;
inline constexpr int16_t Hero_Level_Exp_Id = 502;
inline constexpr int16_t Hero_Enhancements_Enhancements_Id = 503;
inline constexpr int16_t Hero_Stats_StatsPoint_Id = 504;
inline constexpr int16_t Hero_Stats_Stats_Id = 505;
// 506 to 511 follow the Promos record: promos, ability slots, activated preset, then three
// presets. Preset 2 is 509 + 2 = 511. An index of 3 would give 512, which already means the
// equipment slots, so the index has to stay below 3.
inline constexpr int16_t Hero_Promos_Promos_Id = 506;
inline constexpr int16_t Hero_Promos_AbilitySlots_Id = 507;
inline constexpr int16_t Hero_Promos_AbilityPresets_ActivatedPresetId_Id = 508;
inline constexpr int16_t Hero_Promos_AbilityPresets_Presets_0_Slots_Id = 509;
inline constexpr int16_t Hero_Promos_AbilityPresets_Presets_1_Slots_Id = 510;
inline constexpr int16_t Hero_Promos_AbilityPresets_Presets_2_Slots_Id = 511;
// Six numbers in a row stand for one Equipments record: slots, activated preset, then presets 0 to
// 3. Skills, costumes, pets and the death tree's fruits repeat the pattern, so the number of
// preset 0 is enough to find the others. Here preset 3 is 514 + 3 = 517, while an index of 4 would
// hit 518, the cast mode.
inline constexpr int16_t Hero_EquipmentEquipments_Slots_Id = 512;
inline constexpr int16_t Hero_EquipmentEquipments_Presets_ActivatedPresetId_Id = 513;
inline constexpr int16_t Hero_EquipmentEquipments_Presets_0_Slots_Id = 514;
inline constexpr int16_t Hero_EquipmentEquipments_Presets_1_Slots_Id = 515;
inline constexpr int16_t Hero_EquipmentEquipments_Presets_2_Slots_Id = 516;
inline constexpr int16_t Hero_EquipmentEquipments_Presets_3_Slots_Id = 517;
inline constexpr int16_t Hero_Skills_CastMode_Id = 518;
// Counted from preset 0 at 521, the activated preset is 521 - 1 = 520 and the slots are 521 - 2 =
// 519.
inline constexpr int16_t Hero_Skills_Equipments_Slots_Id = 519;
inline constexpr int16_t Hero_Skills_Equipments_Presets_ActivatedPresetId_Id = 520;
inline constexpr int16_t Hero_Skills_Equipments_Presets_0_Slots_Id = 521;
inline constexpr int16_t Hero_Skills_Equipments_Presets_1_Slots_Id = 522;
inline constexpr int16_t Hero_Skills_Equipments_Presets_2_Slots_Id = 523;
inline constexpr int16_t Hero_Skills_Equipments_Presets_3_Slots_Id = 524;
// Follows directly on skill preset 3 at 524, so there is no room for a further skill preset in
// between.
inline constexpr int16_t Hero_CostumeEquipments_Slots_Id = 525;
inline constexpr int16_t Hero_CostumeEquipments_Presets_ActivatedPresetId_Id = 526;
inline constexpr int16_t Hero_CostumeEquipments_Presets_0_Slots_Id = 527;
inline constexpr int16_t Hero_CostumeEquipments_Presets_1_Slots_Id = 528;
inline constexpr int16_t Hero_CostumeEquipments_Presets_2_Slots_Id = 529;
inline constexpr int16_t Hero_CostumeEquipments_Presets_3_Slots_Id = 530;
inline constexpr int16_t Hero_Pets_Equipments_Slots_Id = 531;
inline constexpr int16_t Hero_Pets_Equipments_Presets_ActivatedPresetId_Id = 532;
inline constexpr int16_t Hero_Pets_Equipments_Presets_0_Slots_Id = 533;
inline constexpr int16_t Hero_Pets_Equipments_Presets_1_Slots_Id = 534;
inline constexpr int16_t Hero_Pets_Equipments_Presets_2_Slots_Id = 535;
inline constexpr int16_t Hero_Pets_Equipments_Presets_3_Slots_Id = 536;

// The death tree keeps the hero's order with the evolution put in at 703. From the enhancements
// on, a number is therefore the hero's plus 201: 503 becomes 704, and the equipment slots at 512
// become the fruit slots at 713.
inline constexpr int16_t DeathTree_Level_Step_Id = 701;
inline constexpr int16_t DeathTree_Level_Exp_Id = 702;
inline constexpr int16_t DeathTree_Evolution_Step_Id = 703;
inline constexpr int16_t DeathTree_Enhancements_Enhancements_Id = 704;
inline constexpr int16_t DeathTree_Stats_StatsPoint_Id = 705;
inline constexpr int16_t DeathTree_Stats_Stats_Id = 706;
inline constexpr int16_t DeathTree_Promos_Promos_Id = 707;
inline constexpr int16_t DeathTree_Promos_AbilitySlots_Id = 708;
inline constexpr int16_t DeathTree_Promos_AbilityPresets_ActivatedPresetId_Id = 709;
// Here too the index ends at 2: 710 + 3 would be 713, the fruit slots.
inline constexpr int16_t DeathTree_Promos_AbilityPresets_Presets_0_Slots_Id = 710;
inline constexpr int16_t DeathTree_Promos_AbilityPresets_Presets_1_Slots_Id = 711;
inline constexpr int16_t DeathTree_Promos_AbilityPresets_Presets_2_Slots_Id = 712;
inline constexpr int16_t DeathTree_FruitEquipments_Slots_Id = 713;
inline constexpr int16_t DeathTree_FruitEquipments_Presets_ActivatedPresetId_Id = 714;
inline constexpr int16_t DeathTree_FruitEquipments_Presets_0_Slots_Id = 715;
inline constexpr int16_t DeathTree_FruitEquipments_Presets_1_Slots_Id = 716;
inline constexpr int16_t DeathTree_FruitEquipments_Presets_2_Slots_Id = 717;
inline constexpr int16_t DeathTree_FruitEquipments_Presets_3_Slots_Id = 718;

inline constexpr int16_t Worlds_LastProgressWorldId_Id = 801;
inline constexpr int16_t Worlds_LastProgressStageDifficulty_Id = 802;
inline constexpr int16_t Worlds_LastRefreshTime_Id = 803;
inline constexpr int16_t Worlds_Worlds_Id = 804;
inline constexpr int16_t Worlds_WorldGroups_Id = 805;

// The progress of a stage changes under 901 with the stage's id as the key, while the settings
// below are single values with a number each.
inline constexpr int16_t Stages_Stages_Id = 901;
inline constexpr int16_t Stages_Settings_StageMode_Id = 902;
inline constexpr int16_t Stages_Settings_LuckyStageUISkip_Id = 903;
inline constexpr int16_t Stages_Settings_LuckyStageAutoStart_Id = 904;

inline constexpr int16_t Collections_EnemyCollection_Items_Id = 1001;

// From here each kind of content starts a new thousand, from 10001 for the passes to 14001 for the
// daily rewards, which leaves room behind each.
inline constexpr int16_t Contents_Passes_Passes_Id = 10001;

inline constexpr int16_t Contents_Quests_LastRefreshTime_Id = 11001;
inline constexpr int16_t Contents_Quests_GuideQuestId_Id = 11002;
inline constexpr int16_t Contents_Quests_GuideQuestProgress_Id = 11003;
// Quests are kept by position, so the key that goes with this number is an index and not the id of
// a quest.
inline constexpr int16_t Contents_Quests_Quests_Id = 11004;

inline constexpr int16_t Contents_Boosters_Boosters_Id = 12001;

inline constexpr int16_t Contents_OfflineRewards_HasRewardSimulationTime_Id = 13001;
inline constexpr int16_t Contents_OfflineRewards_RewardSimulationTime_Id = 13002;
inline constexpr int16_t Contents_OfflineRewards_RewardReceivedCount_Id = 13003;
inline constexpr int16_t Contents_OfflineRewards_LastTracedTime_Id = 13004;
inline constexpr int16_t Contents_OfflineRewards_LastRewardReceivedTime_Id = 13005;

inline constexpr int16_t Contents_DailyRewards_TotalDailyRewardReceivedDay_Id = 14001;
inline constexpr int16_t Contents_DailyRewards_LastDailyRewardReceivedDay_Id = 14002;
inline constexpr int16_t Contents_DailyRewards_LastDailyRewardReceivedTime_Id = 14003;
inline constexpr int16_t Contents_DailyRewards_LastFixedDailyRewardReceivedTime_Id = 14004;

inline constexpr int16_t UserStats_ConnectionCount_Id = 20001;
inline constexpr int16_t UserStats_HeroPower_Id = 20002;
inline constexpr int16_t UserStats_DeathTreePower_Id = 20003;
inline constexpr int16_t UserStats_HighestStageStep_Id = 20004;
inline constexpr int16_t UserStats_TotalConnectionMinutes_Id = 20005;
inline constexpr int16_t UserStats_TodayConnectionMinutes_Id = 20006;

inline constexpr int16_t GameSettings_MusicVolume_Id = 20101;
inline constexpr int16_t GameSettings_SoundVolume_Id = 20102;
inline constexpr int16_t GameSettings_FPS_Id = 20103;
inline constexpr int16_t GameSettings_Language_Id = 20104;
inline constexpr int16_t GameSettings_CameraZoomMode_Id = 20105;
inline constexpr int16_t GameSettings_VFXEnabled_Id = 20106;
inline constexpr int16_t GameSettings_FloatingPopupEnabled_Id = 20107;
inline constexpr int16_t GameSettings_DisplayAcquiredEnabled_Id = 20108;
inline constexpr int16_t GameSettings_CameraShakerEnabled_Id = 20109;
inline constexpr int16_t GameSettings_CameraFollowMode_Id = 20110;
inline constexpr int16_t GameSettings_AutoPowerSaveEnabled_Id = 20111;

inline constexpr int16_t Tutorials_IsCompleted_Id = 20201;
inline constexpr int16_t Tutorials_CurrentStep_Id = 20202;

// The highest number so far. An int16_t ends at 32767, so new groups have to stay below that.
inline constexpr int16_t Events_Events_Id = 30101;

// Pairs a number with its name. The name is a view and owns nothing, so the text behind it has to
// outlive the entry.
struct FieldPath {
    int16_t id;
    std::string_view name;
};

/// Every path with its dotted name, such as "hero.level.step".
std::span<const FieldPath> GetAll();
/// Empty for a number that no path has.
std::string_view GetName(int16_t id);

}
