#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"

/// What lies below its object is seen and hit only inside its rectangle.
class Clip final : public Component {
public:
    using Needs = RectTransform;
};
