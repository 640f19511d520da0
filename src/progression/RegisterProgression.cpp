/*
 * Makes the progression types known in two tables. RegisterProgression enters data and settings
 * classes in Classes, while RegisterProgressionObjects appends the registries from which items,
 * rewards, locks and abilities are made under a name. A kind of item needs both: its data class in
 * the first function and its pairing with a runtime class in the second.
 */
#include "progression/RegisterProgression.h"

#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"
#include "progression/abilities/DummyAbility.h"
#include "progression/abilities/HeroStatAbility.h"
#include "progression/enemies/EnemyCollectionData.h"
#include "progression/equipment/Costume.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/Pet.h"
#include "progression/growth/UnitManagerSettings.h"
#include "progression/hero/HeroData.h"
#include "progression/hero/PlayerData.h"
#include "progression/items/Currency.h"
#include "progression/items/ItemFactory.h"
#include "progression/items/ItemManagerSettings.h"
#include "progression/locks/EmptyLock.h"
#include "progression/locks/HeroLocks.h"
#include "progression/locks/InReadyLock.h"
#include "progression/locks/ItemLocks.h"
#include "progression/locks/StageLock.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/RewardKinds.h"
#include "progression/rewards/RewardStatsGenerator.h"
#include "progression/skills/ItemSkill.h"
#include "progression/stats/UnitStatData.h"

/// Ready, but no content uses them yet.
static void RegisterSpareProgression(Classes& classes) {
    classes.Add<HeroData>();
    classes.Add<ItemData>();
    classes.Add<PetManagerSettings>();
    classes.Add<PlayerData>();
    classes.Add<RelicData>();
    classes.Add<SkillManagerSettings>();
}

void RegisterProgression(Classes& classes) {
    classes.Add<UnitStatData>();

    // The data classes of the five item kinds; each comes back as the second type of a
    // MakeItemRegistry row below.
    classes.Add<CurrencyData>();
    classes.Add<EquipmentData>();
    classes.Add<CostumeData>();
    classes.Add<SkillData>();
    classes.Add<PetData>();
    classes.Add<ItemManagerSettings>();

    // The first three rewards here have a data class of their own. InventoryItemReward and
    // ItemReward are registered as objects below without one in this list.
    classes.Add<HeroExpRewardData>();
    classes.Add<RemoveAdsRewardData>();
    classes.Add<PremiumPassRewardData>();
    classes.Add<RewardStatsGenerator>();
    classes.Add<ChestData>();

    classes.Add<HeroManagerSettings>();
    classes.Add<DeathTreeManagerSettings>();
    classes.Add<EnhancementSettings>();
    classes.Add<StatSettings>();
    classes.Add<PromoSettings>();
    classes.Add<EnemyCollectionData>();
    // The function is handed over and not called here, so the spare classes stay apart from those
    // added above.
    classes.AddSpares(RegisterSpareProgression);
}

void RegisterProgressionObjects(FactoryInitializationArgs& args) {
    // Items name their data class next to the runtime class. The other registries in this function
    // name a base class and the class that is made.
    args.Registries.push_back(MakeItemRegistry<Currency, CurrencyData>(ClassNames::Currency));
    args.Registries.push_back(MakeItemRegistry<Equipment, EquipmentData>(ClassNames::Equipment));
    args.Registries.push_back(MakeItemRegistry<Costume, CostumeData>(ClassNames::Costume));
    // The name is Skill although the class is ItemSkill, so names can't be derived from the
    // classes.
    args.Registries.push_back(MakeItemRegistry<ItemSkill, SkillData>(ClassNames::Skill));
    args.Registries.push_back(MakeItemRegistry<Pet, PetData>(ClassNames::Pet));

    args.Registries.push_back(MakeRegistry<RewardClient, InventoryItemReward>(ClassNames::InventoryItemReward));
    args.Registries.push_back(MakeRegistry<RewardClient, ItemReward>(ClassNames::ItemReward));
    args.Registries.push_back(MakeRegistry<RewardClient, HeroExpReward>(ClassNames::HeroExpReward));
    args.Registries.push_back(MakeRegistry<RewardClient, PremiumPassReward>(ClassNames::PremiumPassReward));
    args.Registries.push_back(MakeRegistry<RewardClient, RemoveAdsReward>(ClassNames::RemoveAdsReward));

    // Lock names are literals, not ClassNames constants. Whoever asks for a lock must spell it
    // just so, and a changed string here cuts off data that still uses the old one.
    args.Registries.push_back(MakeRegistry<Lockable, EmptyLock>("EmptyLock"));
    args.Registries.push_back(MakeRegistry<Lockable, HeroLevelLock>("HeroLevelLock"));
    args.Registries.push_back(MakeRegistry<Lockable, HeroPromoLock>("HeroPromoLock"));
    args.Registries.push_back(MakeRegistry<Lockable, InReadyLock>("InReadyLock"));
    args.Registries.push_back(MakeRegistry<Lockable, ItemAwakeningLock>("ItemAwakeningLock"));
    args.Registries.push_back(MakeRegistry<Lockable, ItemHoldingLock>("ItemHoldingLock"));
    args.Registries.push_back(MakeRegistry<Lockable, ItemPotentialLock>("ItemPotentialLock"));
    args.Registries.push_back(MakeRegistry<Lockable, StageLock>("StageLock"));

    // Ability::NewInstance looks these up by the className of the AbilityData. A class without a
    // registry gives a line in the log and no ability.
    args.Registries.push_back(MakeRegistry<Ability, DummyAbility>(ClassNames::DummyAbility));
    args.Registries.push_back(MakeRegistry<Ability, HeroStatAbility>(ClassNames::HeroStatAbility));
    // The base class can be made as well. Its FindStats returns null, so it never applies anything
    // and serves to describe a stat change.
    args.Registries.push_back(MakeRegistry<Ability, UnitStatAbility>(ClassNames::UnitStatAbility));
}
