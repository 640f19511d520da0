#pragma once

#include "engine/scene/SceneObject.h"

/// Base of the cells of lists.
class UIPanelSlot : public Component {
public:
    virtual void Initialize() {}
    void Show() { GetObject().SetActive(true); }
    void Hide() { GetObject().SetActive(false); }
};
