#pragma once

#include "progression/items/GameEntityData.h"
#include "game/VT_ClassNames.h"

/// What a cadaver is called, and its picture.
class CadaverData final : public GameEntityData {
public:
    std::string_view GetEntityClassName() const override { return VT_ClassNames::Cadaver; }
};
