#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

/// What an author binds to an event of a component: an action that another component of the same prefab has
/// registered (Classes::Entry::Action). A component declares its event as a list of these:
///
///     fields("onActivated", _onActivated);          in its Fields
///     RunActions(_onActivated);                     where it happens
///
///     "onActivated": [ { "target": "Icon", "action": "Grow" } ]       in the file
///
/// Every object has the actions "Show" and "Hide".
struct BoundAction {
    Ref<SceneObject> target;
    std::string action;

    void Fields(FieldVisitor& fields) { fields("target", target)("action", action); }
    /// The content check finds an action that isn't there.
    void OnFieldsRead();
};

/// Runs them in order. One whose target is gone is passed over; an unknown action is logged.
void RunActions(const std::vector<BoundAction>& actions);
