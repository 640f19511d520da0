#pragma once

#include "engine/core/Event.h"

class Collider;

/// Raised by a trigger, with what entered or left it.
using TriggerEvent = Event<Collider&>;
