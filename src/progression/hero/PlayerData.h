#pragma once

#include "engine/assets/Asset.h"

/// What every player begins with.
class PlayerData : public Asset {};
