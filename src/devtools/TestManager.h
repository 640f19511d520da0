#pragma once

#include "engine/input/InputEvent.h"
#include "framework/Singleton.h"
#include "framework/TestSwitches.h"

#include <functional>
#include <vector>

class ClientTest;
class ISimulator;
class ITest;
class ServerTest;

/// In a level for trying things out: sets the switches of the game, and lets keys do what a player would have to earn.
/// Without it the game goes its normal way.
class TestManager final : public Singleton<TestManager> {
public:
    static bool IsEnabled() { return HasInstance(); }

    /// In every frame in which the key is held.
    void BindKey(EKey key, std::function<void()> action) { _keyBinds.push_back({key, std::move(action)}); }
    /// Once for each time that it goes down.
    void BindKeyDown(EKey key, std::function<void()> action) { _keyDownBinds.push_back({key, std::move(action)}); }

    /// The first test, where that is one; none otherwise.
    ClientTest* GetClientTest() const;
    /// The same for the second.
    ServerTest* GetServerTest() const;

    // ---- what the keys for the row under the mouse set
    int32_t GetTargetLevel() const { return _targetLevel; }
    int32_t GetPromoId() const { return _promoId; }
    const std::string& GetPromoAbilityName() const { return _promoAbilityName; }
    int32_t GetPromoAbilityGrade() const { return _promoAbilityGrade; }

    /// In seconds, of all runs together.
    double GetTotalElapsedTime() const { return _totalElapsedTime; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct BindInfo {
        EKey keyCode;
        std::function<void()> action;
    };

    void BindKeys();
    void CountTime();

    TestSwitches _switches;
    bool _ignoreAllTestAction = false;
    /// 0 is the normal speed.
    float _gameSpeed = 0.0f;
    int32_t _targetLevel = 0;
    int32_t _promoId = 3;
    std::string _promoAbilityName;
    int32_t _promoAbilityGrade = 0;

    std::vector<ITest*> _tests;
    std::vector<ISimulator*> _simulators;
    std::vector<BindInfo> _keyDownBinds;
    std::vector<BindInfo> _keyBinds;
    double _totalElapsedTime = 0.0;
    /// What earlier runs have counted is in it.
    bool _isTimeRead = false;
};
