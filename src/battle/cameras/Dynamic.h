#pragma once

#include "engine/scene/Component.h"

/// Marks what moves in a level.
class Dynamic final : public Component {};
