/*
 * Gives C++ code one spelling for each class name that is otherwise written as text in data. A
 * registration takes such a text, ObjectFactoryRegistry keeps it as its ClassName, and Register
 * files the class under it, so a lookup has to use exactly the same characters. The constant's own
 * name matters to the compiler alone, while the text is what data has to match. Renaming a
 * constant is therefore harmless to data, but changing its text cuts off whatever was stored under
 * the old one.
 */
#pragma once

#include <string_view>

/// The class names that data and registrations use (see ObjectFactory). Two texts differ from their names, and
/// stored data relies on them: "AttributeAbility", and "Relic " with its trailing blank.
struct ClassNames {
    // Being static constexpr, these members are implicitly inline: the header can be included in
    // many places without a definition elsewhere. Each view points to a string literal, which
    // lives as long as the program, so it can be kept or used during static initialization.
    static constexpr std::string_view AuthServiceServer = "AuthServiceServer";
    static constexpr std::string_view ShopServiceServer = "ShopServiceServer";
    static constexpr std::string_view RankServiceServer = "RankServiceServer";
    static constexpr std::string_view ChatServiceServer = "ChatServiceServer";
    static constexpr std::string_view PostServiceServer = "PostServiceServer";
    static constexpr std::string_view CouponServiceServer = "CouponServiceServer";
    static constexpr std::string_view CloudSaveServiceServer = "CloudSaveServiceServer";
    static constexpr std::string_view LogServiceServer = "LogServiceServer";
    // The names ending in ServiceServer each have a partner ending in ServiceClient, but not the
    // other way round: the ones for Ad, GameSetting, PlayerStats and Event exist as clients only.
    static constexpr std::string_view AdServiceClient = "AdServiceClient";
    static constexpr std::string_view AuthServiceClient = "AuthServiceClient";
    static constexpr std::string_view ChatServiceClient = "ChatServiceClient";
    static constexpr std::string_view CloudSaveServiceClient = "CloudSaveServiceClient";
    static constexpr std::string_view CouponServiceClient = "CouponServiceClient";
    static constexpr std::string_view GameSettingServiceClient = "GameSettingServiceClient";
    static constexpr std::string_view PlayerStatsServiceClient = "PlayerStatsServiceClient";
    static constexpr std::string_view PostServiceClient = "PostServiceClient";
    static constexpr std::string_view RankServiceClient = "RankServiceClient";
    static constexpr std::string_view ShopServiceClient = "ShopServiceClient";
    static constexpr std::string_view EventServiceClient = "EventServiceClient";
    static constexpr std::string_view LogServiceClient = "LogServiceClient";
    static constexpr std::string_view BoosterContent = "BoosterContent";
    static constexpr std::string_view DailyRewardContent = "DailyRewardContent";
    static constexpr std::string_view OfflineRewardContent = "OfflineRewardContent";
    static constexpr std::string_view BonusRewardContent = "BonusRewardContent";
    static constexpr std::string_view RouletteContent = "RouletteContent";
    static constexpr std::string_view QuestContent = "QuestContent";
    static constexpr std::string_view PassContent = "PassContent";
    static constexpr std::string_view Game = "Game";
    static constexpr std::string_view PlayerWorld = "PlayerWorld";
    static constexpr std::string_view GameEntity = "GameEntity";
    // Hero, Enemy, Equipment, Skill and Pet also stand as tags in GameTags.h. Those are separate
    // constants, so a change here doesn't carry over to them.
    static constexpr std::string_view Hero = "Hero";
    static constexpr std::string_view Player = "Player";
    static constexpr std::string_view Enemy = "Enemy";
    static constexpr std::string_view Exp = "Exp";
    static constexpr std::string_view Currency = "Currency";
    static constexpr std::string_view Item = "Item";
    static constexpr std::string_view Unit = "Unit";
    static constexpr std::string_view Equipment = "Equipment";
    static constexpr std::string_view Skill = "Skill";
    // The blank counts when texts are compared: this has six characters and doesn't equal "Relic".
    // Trimming it here, or on only one side of a lookup, would break the match.
    static constexpr std::string_view Relic = "Relic ";
    static constexpr std::string_view Pet = "Pet";
    static constexpr std::string_view Costume = "Costume";
    static constexpr std::string_view Projectile = "Projectile";
    static constexpr std::string_view Channel = "Channel";
    static constexpr std::string_view ClientProxyServer = "ClientProxyServer";
    static constexpr std::string_view ClientProxyClient = "ClientProxyClient";
    static constexpr std::string_view Attribute = "Attribute";
    static constexpr std::string_view ModifiableAttribute = "ModifiableAttribute";
    static constexpr std::string_view DummyAbility = "DummyAbility";
    // Use the constant rather than typing its name as text: "UnitStatAbility" would not match what
    // is registered under this one.
    static constexpr std::string_view UnitStatAbility = "AttributeAbility";
    static constexpr std::string_view HeroStatAbility = "HeroStatAbility";
    // A reward is registered under such a text together with the class to make, as in the example
    // at MakeRegistry. The text and the class are paired by hand there; the compiler doesn't
    // compare them.
    static constexpr std::string_view InventoryItemReward = "InventoryItemReward";
    static constexpr std::string_view RemoveAdsReward = "RemoveAdsReward";
    static constexpr std::string_view PremiumPassReward = "PremiumPassReward";
    static constexpr std::string_view ItemReward = "ItemReward";
    static constexpr std::string_view HeroExpReward = "HeroExpReward";
    static constexpr std::string_view GoldReward = "GoldReward";
};
