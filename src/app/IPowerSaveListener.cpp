/*
 * Keeps the listeners in one list per group, as pointers it doesn't own, and hands them out
 * together, screens before cameras.
 */
#include "app/IPowerSaveListener.h"

#include "engine/core/SharedState.h"

#include <array>

// The size must match the number of values in EGroup, which serve as indices.
static SharedState<std::array<std::vector<IPowerSaveListener*>, 2>> groups;

void IPowerSaveListener::Add(EGroup group, IPowerSaveListener& listener) { (*groups)[size_t(group)].push_back(&listener); }

// Looks through both groups, so the caller needn't know which one the listener entered.
void IPowerSaveListener::Remove(IPowerSaveListener& listener) {
    for (auto& group : *groups) std::erase(group, &listener);
}

std::vector<IPowerSaveListener*> IPowerSaveListener::GetAll() {
    std::vector<IPowerSaveListener*> all;
    for (const auto& group : *groups) all.insert(all.end(), group.begin(), group.end());
    return all;
}
