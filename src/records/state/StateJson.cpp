/*
 * Sorts read failures by their place: one without a slash, such as "hero", throws, while
 * "hero/level" is logged and skipped.
 */
#include "records/state/StateJson.h"

#include "engine/core/Log.h"

void StateJsonDetail::Report(const std::string& place, const std::string& problem) {
    if (place.find('/') == std::string::npos) throw ReadError(place + ": " + problem);
    Log::Warning("ReadStateJson :: skipped " + place + ": " + problem);
}
