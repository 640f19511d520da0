#pragma once

#include "net/services/GamerService.h"

struct PlayerStatsSettings : GamerServiceSettings {};
class PlayerStatsSettingsSo final : public GamerServiceSettingsTSo<PlayerStatsSettings> {};

/// Only keeps its settings: the player's statistics travel with the game's state.
class PlayerStatsServiceClient final : public GamerServiceT<PlayerStatsServiceClient, PlayerStatsSettings>, public IGamerServiceClient {
public:
    using GamerServiceT::Initialize;
    void Initialize(const GamerServiceSettingsSo& settingsSo) override { GamerServiceT::Initialize(settingsSo.GetSettings()); }
};
