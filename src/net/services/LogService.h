#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"

class LogClientSettings final : public GamerServiceSettingsTSo<LogSettings> {};

/// Tells the server what players do; its client does the work.
class LogService : public GamerServiceT<LogService, LogSettings> {};
