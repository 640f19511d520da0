/*
 * Keeps a pointer to the current application without owning it; setting null takes it away, and
 * Get throws again.
 */
#include "net/IApplication.h"

#include "engine/core/SharedState.h"

#include <stdexcept>

static SharedState<IApplication*> currentApplication;

IApplication& IApplication::Get() {
    if (!*currentApplication) throw std::logic_error("IApplication :: there is none");
    return **currentApplication;
}

void IApplication::Set(IApplication* application) { *currentApplication = application; }
