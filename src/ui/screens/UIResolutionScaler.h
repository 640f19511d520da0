#pragma once

#include "engine/ui/ResolutionScaler.h"

/// The scaler of the game's screens. It tells how small they are, for what lies over them without being a part.
class UIResolutionScaler final : public ResolutionScaler {
public:
    /// The last that any of them found; 0 before.
    static Vec3 GetGlobalScale();

    void UpdateScale() { Arrange(); }

    void Arrange() override;
    void OnEnable() override { UpdateScale(); }
};
