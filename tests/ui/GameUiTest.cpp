/*
 * Prepares engine, collections and assets for tests of GameUi, and builds the page they play on.
 */
#include "tests/ui/GameUiTest.h"

#include "game/VT_Collections.h"
#include "startup/RegisterAll.h"

GameUiTest::GameUiTest() {
    RegisterAll(engine.GetClasses());
    VT_Collections::InitializeInstance();
    engine.GetAssets().Open(Assets::FindFolder());
}

void GameUiTest::OpenPage(const std::string& children) {
    Open(R"({"prefab": "dev/managers"}, {"name": "Popups", "RectTransform": {}}, {"prefab": "ui/toasts"})" + (children.empty() ? "" : ", " + children));
    // Lets the page's objects start before the opener is told where popups belong.
    engine.RunFor(0.1);
    GetOpener().SetPopupContainer(&Find("Popups"));
}

EntitySpawn GameUiTest::GetSpawn(std::string_view path, bool fromPool) {
    const Assets::Entry* entry = engine.GetAssets().Find(path);
    // An unknown path still gives a spawn, with a guid made from the path.
    return EntitySpawn({entry ? entry->guid : Guid::FromName(path)}, fromPool);
}

void GameUiTest::PressEscape() {
    engine.GetInput().Push({.kind = EInput::KeyDown, .key = EKey::Escape});
    engine.GetInput().Push({.kind = EInput::KeyUp, .key = EKey::Escape});
    engine.RunFrame();
}
