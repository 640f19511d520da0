#include "net/RegisterNet.h"

#include "engine/scene/Classes.h"
#include "net/NetworkSettings.h"
#include "net/services/AuthService.h"
#include "net/services/GameSettingService.h"
#include "net/services/PlayerStatsService.h"

void RegisterNet(Classes& classes) {
    classes.Add<NetworkClientSettings>();
    classes.Add<GamerServicesSettingsSo>();
    classes.Add<AuthSettingsSo>();
    classes.Add<GameSettingServiceSettingsSo>();
    classes.Add<PlayerStatsSettingsSo>();
}
