#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

class EventServiceSettingsSo final : public GamerServiceSettingsTSo<EventSettings> {};

/// Events that come and go; its client does the work.
class EventService : public GamerServiceT<EventService, EventSettings> {};
