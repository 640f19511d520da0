/*
 * Holds the current menu collection; a dying one clears the pointer only if it is still current.
 */
#include "framework/ui/IMenu.h"

#include "engine/core/SharedState.h"

static SharedState<IMenuCollection*> currentMenus;

IMenuCollection::~IMenuCollection() {
    if (*currentMenus == this) *currentMenus = nullptr;
}

IMenuCollection* IMenuCollection::Get() { return *currentMenus; }
void IMenuCollection::Use(IMenuCollection* menus) { *currentMenus = menus; }
