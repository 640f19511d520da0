/*
 * Makes the types of this folder known to the rest of the program: settings to the list of
 * classes, service clients to the factory's registries. A new settings class needs its line in the
 * first function, and a client that is to be made by name needs one in the second.
 */
#include "net/RegisterNet.h"

#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"
#include "net/NetworkSettings.h"
#include "net/services/AdService.h"
#include "net/services/AuthService.h"
#include "net/services/AuthServiceClient.h"
#include "net/services/ChatService.h"
#include "net/services/CloudSaveService.h"
#include "net/services/CouponService.h"
#include "net/services/GameSettingService.h"
#include "net/services/LogService.h"
#include "net/services/PlayerStatsService.h"
#include "net/services/PostService.h"
#include "net/services/RankService.h"
#include "net/services/ShopService.h"

void RegisterNet(Classes& classes) {
    classes.Add<NetworkClientSettings>();
    classes.Add<GamerServicesSettingsSo>();
    classes.Add<AuthSettingsSo>();
    classes.Add<CloudSaveSettingsSo>();
    classes.Add<GameSettingServiceSettingsSo>();
    classes.Add<PlayerStatsSettingsSo>();
    classes.Add<ChatSettingsSo>();
    classes.Add<CouponSettingsSo>();
    classes.Add<LogClientSettings>();
    classes.Add<PostSettingsSo>();
    classes.Add<RankSettingsSo>();
}

void RegisterNetObjects(FactoryInitializationArgs& args) {
    // The entries share the base GamerService and differ in their name. They are appended, so what
    // is already in the list stays.
    args.Registries.push_back(MakeRegistry<GamerService, AuthServiceClient>(ClassNames::AuthServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, GameSettingServiceClient>(ClassNames::GameSettingServiceClient));
    args.Registries.push_back(MakeRegistry<GamerService, PlayerStatsServiceClient>(ClassNames::PlayerStatsServiceClient));
}
