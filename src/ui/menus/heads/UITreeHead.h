#pragma once

#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

class Prefab;

/// The death tree at the head of a page (`ui/menus/tree_head`): in the shape that it has on the field, with the fruits that
/// it bears now.
class UITreeHead final : public UIPanel {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void ShowShape(const Prefab& graphic);

    /// As many units high as one of the world.
    UIPart<SceneObject> _treeGraphicContainer{this, "View/Stage/Tree"};
    /// One child for each slot.
    UIPart<SceneObject> _fruits{this, "View/Stage/Fruits"};

    const Prefab* _shownShape = nullptr;
    Ref<SceneObject> _treeGraphic;
};
