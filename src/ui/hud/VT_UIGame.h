#pragma once

#include "ui/hud/UIGame.h"

class BaseUIHealthBar;
class IDamageable;
class UISlicedBar;

/// The screen of this game: it also watches over the tree, which must not fall.
class VT_UIGame final : public UIGame {
public:
    /// Seconds.
    static constexpr float BAR_UPDATE_INTERVAL = 0.05f;

    void Activate() override;
    void Deactivate() override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void BindUser(UserClient& user) override;
    /// First of the hero, then of the tree.
    Routine ShowPowerRoutine() override;

private:
    Routine UpdateRoutine();
    /// At once, or so that the eye can follow.
    void ShowDeathTree(bool isAtOnce);
    void ShowHealth(const IDamageable& tree, bool isAtOnce);
    void ShowSoul();

    /// Seen only with a tree.
    Ref<SceneObject> _deathTreeStatus;
    Ref<BaseUIHealthBar> _deathTreeHealthBar;
    Ref<UISlicedBar> _deathTreeSoulBar;
    EntitySpawn _deathTreeLevelUpVFXPf;
    RoutineHandle _updateRoutine;
    Subscription _treeLevelUp;
};
