#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

class CloudSaveSettingsSo final : public GamerServiceSettingsTSo<CloudSaveSettings> {};

/// Keeps the player's state on the server.
class CloudSaveService : public GamerServiceT<CloudSaveService, CloudSaveSettings> {};
