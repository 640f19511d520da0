#include "content/RegisterContent.h"

#include "content/IContent.h"
#include "content/locks/ContentLocks.h"
#include "content/menus/MenuCollectionData.h"
#include "content/notifications/MenuNotificationGenerators.h"
#include "content/notifications/SideMenuNotificationGenerators.h"
#include "content/bonus/BonusRewardContent.h"
#include "content/bonus/WorldBonusReward.h"
#include "content/boosters/Boosters.h"
#include "content/daily/DailyRewardContent.h"
#include "content/events/EventServiceClient.h"
#include "content/offline/OfflineRewardContent.h"
#include "content/quests/QuestContent.h"
#include "content/shop/Shop.h"
#include "net/services/GamerService.h"
#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"

void RegisterContent(Classes& classes) {
    classes.Add<QuestSettings>();
    classes.Add<AdSettingsSo>();
    classes.Add<ShopSettingsSo>();
    classes.Add<BoosterSettings>();
    classes.Add<OfflineRewardSettings>();
    classes.Add<BonusRewardSettings>();
    classes.Add<DailyRewardSettings>();
    classes.Add<EventServiceSettingsSo>();
    classes.Add<WorldBonusReward>();
    classes.Add<MenuCollectionData>();
    classes.Add<DailyRewardMenuNotificationGenerator>();
    classes.Add<DeathTreeMenuNotificationGenerator>();
    classes.Add<EventMenuNotificationGenerator>();
    classes.Add<HeroMenuNotificationGenerator>();
    classes.Add<PetMenuNotificationGenerator>();
    classes.Add<QuestMenuNotificationGenerator>();
    classes.Add<WorldMenuNotificationGenerator>();
    classes.Add<BoosterMenuNotificationGenerator>();
    classes.Add<ChatMenuNotificationGenerator>();
    classes.Add<RankMenuNotificationGenerator>();
    classes.Add<RouletteMenuNotificationGenerator>();
    classes.Add<SettingsMenuNotificationGenerator>();
    classes.Add<StageMenuNotificationGenerator>();
}

void RegisterContentObjects(FactoryInitializationArgs& args) {
    args.Registries.push_back(MakeRegistry<IContent, QuestContent>(ClassNames::QuestContent));
    args.Registries.push_back(MakeRegistry<IContent, BoosterContent>(ClassNames::BoosterContent));
    args.Registries.push_back(MakeRegistry<IContent, OfflineRewardContent>(ClassNames::OfflineRewardContent));
    args.Registries.push_back(MakeRegistry<IContent, BonusRewardContent>(ClassNames::BonusRewardContent));
    args.Registries.push_back(MakeRegistry<IContent, DailyRewardContent>(ClassNames::DailyRewardContent));
    args.Registries.push_back(MakeRegistry<GamerService, EventServiceClient>(ClassNames::EventServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, AdServiceClient>(ClassNames::AdServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, ShopServiceClient>(ClassNames::ShopServiceClient));
    args.Registries.push_back(MakeRegistry<Lockable, GuideQuestLock>("GuideQuestLock"));
    args.Registries.push_back(MakeRegistry<Lockable, TutorialLock>("TutorialLock"));
}
