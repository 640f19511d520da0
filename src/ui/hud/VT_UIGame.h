#pragma once

#include "ui/hud/UIGame.h"

class BaseUIHealthBar;
class IDamageable;

/// The screen of this game: it also watches over the tree, which must not fall.
class VT_UIGame final : public UIGame {
public:
    /// Seconds.
    static constexpr float BAR_UPDATE_INTERVAL = 0.05f;

    void Activate() override;
    void Deactivate() override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

private:
    Routine UpdateRoutine();
    /// None where no tree stands.
    static IDamageable* GetDeathTree();
    /// At once, or so that the eye can follow.
    void ShowDeathTree(bool isAtOnce);

    /// Seen only with a tree.
    Ref<SceneObject> _deathTreeStatus;
    Ref<BaseUIHealthBar> _deathTreeHealthBar;
    RoutineHandle _updateRoutine;
};
