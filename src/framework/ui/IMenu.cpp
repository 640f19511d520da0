#include "framework/ui/IMenu.h"

#include "engine/core/SharedState.h"

static SharedState<IMenuCollection*> current;

IMenuCollection::~IMenuCollection() {
    if (*current == this) *current = nullptr;
}

IMenuCollection* IMenuCollection::Get() { return *current; }
void IMenuCollection::Use(IMenuCollection* menus) { *current = menus; }
