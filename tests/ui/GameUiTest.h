#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/ui/GameUi.h"
#include "tests/support/InterfaceTest.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

/// The game's own content and managers, and a world that is loaded, so that GameUi shows what it is asked for.
class GameUiTest : public InterfaceTest {
protected:
    GameUiTest();

    /// A canvas with a place for popups ("Popups"), one for toasts ("Toasts"), and these children.
    void OpenPage(const std::string& children = "");
    EntitySpawn GetSpawn(std::string_view path, bool fromPool = true);
    static UIPopupOpener& GetOpener() { return UIManager::GetPopupOpener(); }

    void PressEscape();
};
