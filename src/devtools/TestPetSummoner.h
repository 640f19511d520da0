#pragma once

#include "game/summoner/PetSummoner.h"

/// For whom a cadaver lies wherever one is asked for, however many there are.
class TestPetSummoner final : public PetSummoner {
public:
    bool SummonCadaver(Vec3 point, bool) override {
        LayCadaver(point);
        return true;
    }
};
