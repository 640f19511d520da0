#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

class PostSettingsSo final : public GamerServiceSettingsTSo<PostSettings> {};

/// The player's mail; its client does the work.
class PostService : public GamerServiceT<PostService, PostSettings> {};
