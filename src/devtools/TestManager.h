#pragma once

#include "engine/input/InputEvent.h"
#include "framework/Singleton.h"
#include "framework/TestSwitches.h"

#include <functional>
#include <vector>

/// In a level for trying things out: sets the switches of the game, and lets keys do what a player would have to earn.
/// Without it the game goes its normal way.
class TestManager final : public Singleton<TestManager> {
public:
    static bool IsEnabled() { return HasInstance(); }

    /// In every frame in which the key is held.
    void BindKey(EKey key, std::function<void()> action) { _keyBinds.push_back({key, std::move(action)}); }
    /// Once for each time that it goes down.
    void BindKeyDown(EKey key, std::function<void()> action) { _keyDownBinds.push_back({key, std::move(action)}); }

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

    TestSwitches _switches;
    bool _ignoreAllTestAction = false;
    /// 0 is the normal speed.
    float _gameSpeed = 0.0f;
    std::vector<BindInfo> _keyDownBinds;
    std::vector<BindInfo> _keyBinds;
};
