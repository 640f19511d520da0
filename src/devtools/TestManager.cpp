#include "devtools/TestManager.h"

#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "framework/persistence/JsonDataHandler.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"

void TestManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    _switches.Fields(fields);
    fields("ignoreAllTestAction", _ignoreAllTestAction)("gameSpeed", _gameSpeed);
}

void TestManager::OnCreate() {
    Singleton::OnCreate();
    // The start of the game, which asks for them, begins after this.
    _switches.isEnabled = true;
    TestSwitches::Get() = _switches;
    JsonDataHandler::SetEncryptionSuspended(true);
}

void TestManager::OnStart() {
    if (_gameSpeed > 0.0f) Time::SetScale(_gameSpeed);
}

void TestManager::OnUpdate() {
    if (_ignoreAllTestAction || !UserClient::IsLocalActive()) return;
    // Text fields take the keys that are meant for them.
    const Input& input = Input::Get();
    for (const BindInfo& bind : _keyDownBinds) {
        if (input.WasPressed(bind.keyCode)) bind.action();
    }
    for (const BindInfo& bind : _keyBinds) {
        if (input.IsHeld(bind.keyCode)) bind.action();
    }
}

void TestManager::OnDestroy() {
    TestSwitches::Get() = {};
    JsonDataHandler::SetEncryptionSuspended(false);
    TimeUtils::SetTestDay(0);
}
