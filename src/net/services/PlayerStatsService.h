#pragma once

#include "net/services/GamerService.h"

struct PlayerStatsSettings : GamerServiceSettings {};
class PlayerStatsSettingsSo final : public GamerServiceSettingsTSo<PlayerStatsSettings> {};

class PlayerStatsService : public GamerServiceT<PlayerStatsService, PlayerStatsSettings> {};

/// Only keeps its settings: the player's statistics travel with the game's state.
class PlayerStatsServiceClient final : public GamerServiceClientT<PlayerStatsServiceClient, PlayerStatsService, PlayerStatsSettingsSo> {};
