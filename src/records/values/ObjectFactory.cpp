/*
 * Keeps one maker per class name in a single static map, type-erased as std::any; the header's
 * templates restore the type with any_cast after Find.
 */
#include "records/values/ObjectFactory.h"

#include "engine/core/SharedState.h"

#include <map>

static SharedState<std::map<std::string, std::any, std::less<>>> newObjects;

void ObjectFactory::Set(std::string_view className, std::any newObject) {
    newObjects->insert_or_assign(std::string(className), std::move(newObject));
}

const std::any* ObjectFactory::Find(std::string_view className) {
    const auto found = newObjects->find(className);
    return found == newObjects->end() ? nullptr : &found->second;
}
