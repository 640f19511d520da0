/*
 * Turns a level into a test bench: on creation it publishes its switches to the whole game, on
 * start it gathers the active tests and simulators below its object, binds keys to the client test
 * and runs them all. Each update counts play time and then fires the bound actions. On destruction
 * it saves the time and puts the global settings back, unless a newer instance has replaced it.
 */
#include "devtools/TestManager.h"

#include "devtools/ClientTest.h"
#include "devtools/ServerTest.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"

static constexpr std::string_view ElapsedTimeFile = "test_time.json";

struct ElapsedTimeRecord {
    double TotalElapsedTime = 0.0;

    void Fields(FieldVisitor& fields) { fields("TotalElapsedTime", TotalElapsedTime); }
};

void TestManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    _switches.Fields(fields);
    fields("ignoreAllTestAction", _ignoreAllTestAction)("gameSpeed", _gameSpeed)("targetLevel", _targetLevel);
    fields("promoId", _promoId)("promoAbilityName", _promoAbilityName)("promoAbilityGrade", _promoAbilityGrade);
}

ClientTest* TestManager::GetClientTest() const { return _tests.empty() ? nullptr : dynamic_cast<ClientTest*>(_tests.front()); }
// Slots are counted after inactive tests have been dropped, so switching off the first test moves
// the second into slot 0, and both getters may then return null.
ServerTest* TestManager::GetServerTest() const { return _tests.size() < 2 ? nullptr : dynamic_cast<ServerTest*>(_tests[1]); }

template <class T>
static std::vector<T*> FindActive(const SceneObject& object) {
    std::vector<T*> found = object.GetComponentsBelow<T>();
    // T need not be a Component itself, so the cast goes across to the Component side of the same
    // object. It throws if a class implements T without being a Component.
    std::erase_if(found, [](T* each) { return !dynamic_cast<Component&>(*each).GetObject().IsActiveInTree(); });
    return found;
}

void TestManager::OnCreate() {
    Singleton::OnCreate();
    // The start of the game, which asks for them, begins after this.
    _switches.isEnabled = true;
    // The settings are handed over once, here. A later change to _switches does not reach the game
    // by itself.
    TestSwitches::Get() = _switches;
    JsonDataHandler::SetEncryptionSuspended(true);
}

void TestManager::BindKeys() {
    ClientTest* test = GetClientTest();
    if (!test) return;
    using Action = void (ClientTest::*)();
    // These run in every frame while the key is down: holding E for 60 frames calls
    // TestAddPlayerExp 60 times. Actions that should happen once per press belong in the second
    // table.
    static constexpr std::pair<EKey, Action> held[] = {
        {EKey::E, &ClientTest::TestAddPlayerExp},
        {EKey::T, &ClientTest::TestDeathTreeExp},
        {EKey::G, &ClientTest::TestAddCurrency},
        {EKey::C, &ClientTest::TestStageClear},
        {EKey::R, &ClientTest::TestRegenSoul},
        {EKey::Q, &ClientTest::ResetSkillCoolTime},
        {EKey::Y, &ClientTest::TestConsumeSoul},
        {EKey::Up, &ClientTest::TestSpeedUp},
        {EKey::Down, &ClientTest::TestSpeedDown},
        {EKey::Digit1, &ClientTest::TestAcquireSkill},
        {EKey::Digit2, &ClientTest::TestAcquireFruit},
        {EKey::Digit3, &ClientTest::TestAcquireEquipment},
        {EKey::Digit4, &ClientTest::TestAcquireCostume},
        {EKey::Digit5, &ClientTest::TestAcquirePet},
    };
    static constexpr std::pair<EKey, Action> pressed[] = {
        {EKey::N, &ClientTest::TestClearGuideQuest},
        {EKey::Z, &ClientTest::TestCadaver},
        {EKey::X, &ClientTest::TestDestroyCadaverAll},
        {EKey::J, &ClientTest::TestEquipSkill},
        {EKey::K, &ClientTest::TestEquipBranchFruit},
        {EKey::L, &ClientTest::TestEquipPet},
        {EKey::O, &ClientTest::TestEnemyDead},
        {EKey::B, &ClientTest::TestSpeed},
        {EKey::M, &ClientTest::TestJumpStage},
        {EKey::A, &ClientTest::TestAddItemOnMousePoint},
        {EKey::S, &ClientTest::TestLevelUpOnMousePoint},
        {EKey::W, &ClientTest::TestTutorialStepCompleted},
        {EKey::I, &ClientTest::TestDay},
        {EKey::Digit7, &ClientTest::TestDeathTreeFruit},
        {EKey::Space, &ClientTest::TestNumber},
    };
    // The bound function keeps the bare test pointer, so the test has to live as long as the
    // bindings are used.
    for (const auto& [key, action] : held) BindKey(key, [test, action = action] { (test->*action)(); });
    for (const auto& [key, action] : pressed) BindKeyDown(key, [test, action = action] { (test->*action)(); });
}

void TestManager::OnStart() {
    // The list must be filled before BindKeys, which takes the client test from it.
    _tests = FindActive<ITest>(GetObject());
    _simulators = FindActive<ISimulator>(GetObject());
    BindKeys();
    // Zero or less leaves the time scale as it is.
    if (_gameSpeed > 0.0f) Time::SetScale(_gameSpeed);
    for (ITest* test : _tests) test->StartTest();
    for (ISimulator* simulator : _simulators) simulator->Simulate();
}

void TestManager::CountTime() {
    _totalElapsedTime += Time::Delta();
    // Before that no file can be read.
    if (_isTimeRead || !DataPersistenceManager::HasInstance() || !DataPersistenceManager::GetInstance().IsActivated()) return;
    // Set before loading, so the file is read at most once, even when there is none yet.
    _isTimeRead = true;
    const auto stored = DataPersistenceManager::GetInstance().LoadPersistentDataT<ElapsedTimeRecord>(ElapsedTimeFile);
    // Added rather than assigned, because time has been counted since the start: 2 seconds so far
    // and 100 stored give 102.
    if (stored) _totalElapsedTime += stored->TotalElapsedTime;
}

void TestManager::OnUpdate() {
    CountTime();
    // Time is counted above this line, so it goes on while the keys are ignored.
    if (_ignoreAllTestAction || !UserClient::IsLocalActive()) return;
    // Text fields take the keys that are meant for them.
    const Input& input = Input::Get();
    // An action must not bind further keys, since that may move the list while it is being walked.
    for (const BindInfo& bind : _keyDownBinds) {
        if (input.WasPressed(bind.keyCode)) bind.action();
    }
    for (const BindInfo& bind : _keyBinds) {
        if (input.IsHeld(bind.keyCode)) bind.action();
    }
}

void TestManager::OnDestroy() {
    // A later one has taken over.
    if (HasInstance() && &GetInstance() != this) return;
    // Without the earlier total in it, the count would overwrite the stored one with this run's
    // time alone. The save also comes before encryption is resumed below.
    if (_isTimeRead && DataPersistenceManager::HasInstance())
        DataPersistenceManager::GetInstance().SavePersistentDataT(ElapsedTimeFile, ElapsedTimeRecord{_totalElapsedTime});
    TestSwitches::Get() = {};
    JsonDataHandler::SetEncryptionSuspended(false);
    TimeUtils::SetTestDay(0);
}
