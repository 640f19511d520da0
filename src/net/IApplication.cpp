#include "net/IApplication.h"

#include "engine/core/SharedState.h"

#include <stdexcept>

static SharedState<IApplication*> current;

IApplication& IApplication::Get() {
    if (!*current) throw std::logic_error("IApplication :: there is none");
    return **current;
}

void IApplication::Set(IApplication* application) { *current = application; }
