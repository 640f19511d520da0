/*
 * Brings up the whole application for a test. Classes and objects are registered, and the services
 * made local, before the entry level loads the managers; an empty level is added last. Tests then
 * drive it by frames, until a task ends or for a stretch of virtual time.
 */
#pragma once

#include "app/ApplicationManager.h"
#include "app/LoadState.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/services/OutsideServices.h"
#include "framework/addressables/AddressablesManager.h"
#include "net/services/OnlineServicesController.h"
#include "startup/RegisterAll.h"
#include "tests/support/EngineTest.h"
#include "tests/support/RecordingUi.h"

/// The managers as they come with the program, and a level around them.
class ApplicationTest : public EngineTest {
protected:
    ApplicationTest() {
        RegisterAll(engine.GetClasses());
        RegisterAllObjects();
        OutsideServices::UseLocal(GetFolder());
        OnlineServicesController::InitializeAsync();
        engine.GetAssets().Open(Assets::FindFolder());
        WriteContent("entry.json", R"({"class": "Level", "children": [{"prefab": "app/managers"}]})");
        OpenContent();
        AddressablesManager::LoadEntryLevel("entry");
        engine.RunFrame();
        // The managers bring an interface of their own.
        GameUi::Use(&ui);
        AddressablesLoadArgs level;
        FromJson(R"({"loadLevelArgs": {"key": "dev/empty", "mode": "Additive", "activateOnLoad": true, "isActiveLevel": true}})", level);
        Finish(AddressablesManager::GetInstance().LoadLevelAsync(level));
    }

    template <class T>
    T Finish(const Task<T>& task) {
        // The limit keeps a task that never ends from hanging the tests.
        for (int i = 0; i < 1'000 && task.IsRunning(); ++i) engine.RunFrame();
        return task.GetResult();
    }

    static ApplicationManager& GetApplication() { return ApplicationManager::GetInstance(); }
    /// In frames of a second: the virtual clock has all day.
    void RunLong(double seconds) {
        // The end is fixed beforehand: 61.0 comes to 61 frames.
        for (double end = Time::RealNow() + seconds; Time::RealNow() < end;) engine.RunFrame(1.0);
    }

    // Members are made before the constructor's body runs, so this is already there while the
    // managers load.
    const Log::Capture log;
    RecordingUi ui;
};
