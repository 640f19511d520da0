/*
 * Makes the classes of the contents known, in two ways. RegisterContent adds the settings, pass
 * goals and notification generators, together with the entity of the floating bonus.
 * RegisterContentObjects adds registries, each of which ties a name to a class and to the base it
 * is asked for as. ContentManager depends on the IContent ones, since it makes its contents from
 * the names in their settings.
 */
#include "content/RegisterContent.h"

#include "content/bonus/BonusRewardContent.h"
#include "content/bonus/WorldBonusReward.h"
#include "content/boosters/BoosterContent.h"
#include "content/boosters/BoosterSettings.h"
#include "content/daily/DailyRewardContent.h"
#include "content/events/EventServiceClient.h"
#include "content/locks/ContentLocks.h"
#include "content/menus/MenuCollectionData.h"
#include "content/notifications/MenuNotificationGenerators.h"
#include "content/notifications/ShopNotificationGenerators.h"
#include "content/notifications/SideMenuNotificationGenerators.h"
#include "content/offline/OfflineRewardContent.h"
#include "content/pass/PassContent.h"
#include "content/pass/PassGoals.h"
#include "content/quests/QuestContent.h"
#include "content/roulette/RouletteContent.h"
#include "content/roulette/RouletteSettings.h"
#include "content/shop/AdServiceClient.h"
#include "content/shop/ShopServiceClient.h"
#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"

/// Ready, but no content uses them yet.
static void RegisterSpareContent(Classes& classes) {
    // A class stands here only as long as no content uses it; then its line belongs in
    // RegisterContent.
    classes.Add<BoosterMenuNotificationGenerator>();
    classes.Add<ChatMenuNotificationGenerator>();
    classes.Add<RankMenuNotificationGenerator>();
    classes.Add<SettingsMenuNotificationGenerator>();
    classes.Add<StageMenuNotificationGenerator>();
}

void RegisterContent(Classes& classes) {
    classes.Add<QuestSettings>();
    classes.Add<AdSettingsSo>();
    classes.Add<ShopSettingsSo>();
    classes.Add<BoosterSettings>();
    classes.Add<PassSettings>();
    classes.Add<HeroLevelPassGoalGenerator>();
    classes.Add<DeathTreeLevelPassGoalGenerator>();
    classes.Add<StagePassGoalGenerator>();
    classes.Add<RouletteSettings>();
    classes.Add<OfflineRewardSettings>();
    classes.Add<BonusRewardSettings>();
    classes.Add<DailyRewardSettings>();
    classes.Add<EventServiceSettingsSo>();
    // No settings, but the entity behind the floating button: BonusRewardContent casts what it has
    // spawned to this class and sets it moving.
    classes.Add<WorldBonusReward>();
    classes.Add<MenuCollectionData>();
    // From here on come the kinds of MenuNotificationGenerator, which MenuCollectionData lists by
    // their base. A new kind gets its line here, or among the spares while nothing uses it.
    classes.Add<DailyRewardMenuNotificationGenerator>();
    classes.Add<DeathTreeMenuNotificationGenerator>();
    classes.Add<EventMenuNotificationGenerator>();
    classes.Add<HeroMenuNotificationGenerator>();
    classes.Add<PetMenuNotificationGenerator>();
    classes.Add<QuestMenuNotificationGenerator>();
    classes.Add<WorldMenuNotificationGenerator>();
    classes.Add<ChestMenuNotificationGenerator>();
    classes.Add<PassMenuNotificationGenerator>();
    classes.Add<ShopMenuNotificationGenerator>();
    classes.Add<RouletteMenuNotificationGenerator>();
    // Passed on as a function and not called here, which keeps the spares apart from the classes
    // above.
    classes.AddSpares(RegisterSpareContent);
}

void RegisterContentObjects(FactoryInitializationArgs& args) {
    // The name has to be the one that the settings give as their localizedName. If they differ,
    // ContentManager gets no object: it logs an error, leaves the content out, and Find returns
    // null for it.
    args.Registries.push_back(MakeRegistry<IContent, QuestContent>(ClassNames::QuestContent));
    args.Registries.push_back(MakeRegistry<IContent, BoosterContent>(ClassNames::BoosterContent));
    args.Registries.push_back(MakeRegistry<IContent, PassContent>(ClassNames::PassContent));
    args.Registries.push_back(MakeRegistry<IContent, RouletteContent>(ClassNames::RouletteContent));
    args.Registries.push_back(MakeRegistry<IContent, OfflineRewardContent>(ClassNames::OfflineRewardContent));
    args.Registries.push_back(MakeRegistry<IContent, BonusRewardContent>(ClassNames::BonusRewardContent));
    args.Registries.push_back(MakeRegistry<IContent, DailyRewardContent>(ClassNames::DailyRewardContent));
    // The base of these three is GamerService, so they are no contents and ContentManager doesn't
    // make them.
    args.Registries.push_back(MakeRegistry<GamerService, EventServiceClient>(ClassNames::EventServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, AdServiceClient>(ClassNames::AdServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, ShopServiceClient>(ClassNames::ShopServiceClient));
    // The names of the locks are written out here instead of coming from ClassNames. Whoever
    // renames one has to change it wherever a Lockable is asked for by that name.
    args.Registries.push_back(MakeRegistry<Lockable, GuideQuestLock>("GuideQuestLock"));
    args.Registries.push_back(MakeRegistry<Lockable, TutorialLock>("TutorialLock"));
}
