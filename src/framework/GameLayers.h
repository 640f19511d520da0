#pragma once

#include "engine/scene/LayerTable.h"

/// The layers that code speaks of. Their numbers stand in layers.json alone: without that file these throw.
namespace GameUtils::Layers {

/// Goes wherever a layer's number does.
struct NamedLayer {
    std::string_view name;
    operator int() const { return LayerTable::Get().Require(name); }
};

/// Goes wherever a LayerMask does.
struct NamedFlag {
    std::string_view name;
    operator LayerMask() const { return 1u << LayerTable::Get().Require(name); }
    friend LayerMask operator|(LayerMask a, NamedFlag b) { return a.bits | LayerMask(b).bits; }
    friend LayerMask operator|(NamedFlag a, NamedFlag b) { return LayerMask(a) | b; }
};

inline constexpr NamedLayer UI{"UI"};
inline constexpr NamedLayer Enemy{"Enemy"};
inline constexpr NamedLayer EnemyDetector{"EnemyDetector"};
inline constexpr NamedLayer Friendly{"Friendly"};
inline constexpr NamedLayer Loading{"Loading"};
inline constexpr NamedLayer OverlayWorld{"OverlayWorld"};
inline constexpr NamedLayer PowerSave{"PowerSave"};
inline constexpr NamedFlag EnemyFlag{"Enemy"};
inline constexpr NamedFlag FriendlyFlag{"Friendly"};

}
