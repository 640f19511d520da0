#pragma once

#include "ui/panels/UIWidgets.h"

class Animator;
enum class EAnimatorState : int;

/// Which units lie on the grid, and what all of them do.
class UIGridTest final : public UIView {
protected:
    void Listen(Subscriptions& on) override;

private:
    void Show(EAnimatorState motion);
    /// Who teleports vanishes, and comes back.
    static Routine TeleportRoutine(Ref<Animator> animator);

    UIPart<UIButtonController> _petBtn{this, "Pet"};
    UIPart<UIButtonController> _normalEnemyBtn{this, "NormalEnemy"};
    UIPart<UIButtonController> _dungeonEnemyBtn{this, "DungeonEnemy"};
    UIPart<UIButtonController> _fruitBtn{this, "Fruit"};
    UIPart<UIButtonController> _idleMotionBtn{this, "Idle"};
    UIPart<UIButtonController> _moveMotionBtn{this, "Move"};
    UIPart<UIButtonController> _attackMotionBtn{this, "Attack"};
};
