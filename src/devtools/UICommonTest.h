#pragma once

#include "ui/panels/UIWidgets.h"

/// What both halves of the unit scene need: the choice between them, the camera, and the shape of the tree.
class UICommonTest final : public UIView {
protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _gridBtn{this, "Grid"};
    UIPart<UIButtonController> _battleBtn{this, "Battle"};
    UIPart<UIButtonController> _zoomInBtn{this, "ZoomIn"};
    UIPart<UIButtonController> _zoomOutBtn{this, "ZoomOut"};
    UIPart<UIButtonController> _deathTreeEvolveUpBtn{this, "EvolveUp"};
    UIPart<UIButtonController> _deathTreeEvolveDownBtn{this, "EvolveDown"};
};
