#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

/// Advertisements; its client does the work.
class AdService : public GamerServiceT<AdService, AdSettings> {};
