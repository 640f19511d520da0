/*
 * Runs the generators that build the red dots, and activates the locks in a separate step.
 */
#include "content/menus/MenuManager.h"

#include "content/notifications/MenuNotificationGenerator.h"
#include "engine/core/Log.h"

void MenuManager::Setup() {
    for (const MenuNotificationGenerator* generator : _settings.GetMenuNotificationGenerators()) {
        try {
            // Empty entries are skipped; a generator that throws midway leaves the dots made so
            // far.
            if (generator) generator->SetupMenuNotification();
        } catch (...) {
            // The other menus have their dots all the same.
            Log::CaughtError("MenuManager");
        }
    }
}

void MenuManager::ActivateMenuAll() {
    for (const auto& [id, menu] : _menuCollection.GetMenuAll()) menu->Activate();
}
