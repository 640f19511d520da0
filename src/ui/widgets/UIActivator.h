/*
 * Passes Enable and Disable on to another object's active state; that object is used without a
 * test, so activateGo must be set.
 */
#pragma once

#include "engine/scene/SceneObject.h"

/// Switches another object on and off.
class UIActivator final : public Component {
public:
    void Enable() { _activateGo->SetActive(true); }
    void Disable() { _activateGo->SetActive(false); }
    SceneObject* GetActivateGo() const { return _activateGo.Get(); }

    void Fields(FieldVisitor& fields) override { fields("activateGo", _activateGo); }

private:
    Ref<SceneObject> _activateGo;
};
