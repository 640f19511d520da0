/*
 * Makes the online classes known in two places. RegisterOnline adds two classes to the Classes
 * table, and RegisterOnlineObjects appends registries through which services and a reward
 * processor can be made by name. Appending leaves whatever is already in args.Registries as it
 * was.
 */
#include "online/RegisterOnline.h"

#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"
#include "online/ChatServiceClient.h"
#include "online/CouponServiceClient.h"
#include "online/LogServiceClient.h"
#include "online/PostMenuNotificationGenerator.h"
#include "online/PostServiceClient.h"
#include "online/RankServiceClient.h"
#include "online/VT_RankServiceInitializer.h"
#include "online/WorldBossProcessorClient.h"

void RegisterOnline(Classes& classes) {
    classes.Add<PostMenuNotificationGenerator>();
    classes.Add<VT_RankServiceInitializer>();
}

void RegisterOnlineObjects(FactoryInitializationArgs& args) {
    // The first type is the base under which the object is asked for, the second is the class that
    // gets made.
    args.Registries.push_back(MakeRegistry<GamerService, PostServiceClient>(ClassNames::PostServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, CouponServiceClient>(ClassNames::CouponServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, LogServiceClient>(ClassNames::LogServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, RankServiceClient>(ClassNames::RankServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, ChatServiceClient>(ClassNames::ChatServiceClient));
    // This name is a literal and not a ClassNames constant, so renaming the class leaves it as it
    // is.
    args.Registries.push_back(MakeRegistry<IRankRewardProcessor, WorldBossProcessorClient>("WorldBossProcessorClient"));
}
