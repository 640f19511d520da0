#pragma once

#include "net/services/RankService.h"

/// The boards of this game: how many points the player has on each.
class VT_RankServiceInitializer final : public RankServiceInitializer {
public:
    void Initialize() const override;
};
