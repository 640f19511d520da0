#pragma once

#include "progression/hero/BaseHeroData.h"
#include "progression/stats/HeroStats.h"

/// The hero of a game that adds no stats of its own.
class HeroData final : public HeroDataT<HeroStats> {};
