#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

/// What can be bought; its client does the work.
class ShopService : public GamerServiceT<ShopService, ShopSettings> {};
