#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

/// Events that come and go; its client does the work.
class EventService : public GamerServiceT<EventService, EventSettings> {};
