#pragma once

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

#include <string>
#include <string_view>
#include <vector>

class SceneObject;

/// One widget that can be seen now.
struct VisibleWidget {
    std::string name;
    /// The names from its canvas down: "shop/rows/3/buy".
    std::string path;
    /// Without markup; empty for what shows none.
    std::string text;
    /// Pixels from the upper left corner of the window, y downwards.
    Rect area;
    /// How many widgets it lies in.
    int depth = 0;
    /// False for what doesn't react, and for what lies on it.
    bool isEnabled = true;
    /// Something opaque lies over the whole window in front of it, such as the picture of a loading screen.
    bool isCovered = false;
    Ref<SceneObject> object;
};

/// The interface as a player sees it, for the driver and for tests.
namespace Inspection {

/// In the order of drawing.
std::vector<VisibleWidget> GetVisible();
/// Those that are called so, that show exactly this text, or whose path ends in these names. A button and the text
/// on it are one.
std::vector<VisibleWidget> Find(std::string_view what);

}
