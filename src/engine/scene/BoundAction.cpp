/*
 * Turns a bound name into a call on its target, both to check a binding when its fields are read
 * and to run it later.
 */
#include "engine/scene/BoundAction.h"

#include "engine/core/Log.h"
#include "engine/Engine.h"
#include "engine/scene/Classes.h"

static std::function<void()> Find(SceneObject& target, const std::string& action) {
    // "Show" and "Hide" are answered here first, so a registered action of either name isn't
    // reached.
    if (action != "Show" && action != "Hide") return Engine::Get().GetClasses().FindAction(target, action);
    return [&target, isShown = action == "Show"] { target.SetActive(isShown); };
}

void BoundAction::OnFieldsRead() {
    if (target && !Find(*target, action)) throw ReadError("\"" + target->GetName() + "\" has no action \"" + action + "\"");
}

void RunActions(const std::vector<BoundAction>& actions) {
    // A copy: an action may change or destroy whoever holds the list.
    for (const BoundAction& bound : std::vector<BoundAction>(actions)) {
        // Looked up only when its turn comes, as an earlier action may have destroyed it.
        SceneObject* target = bound.target.Get();
        if (!target) continue;
        // Inside the loop, so that one that throws doesn't stop the rest.
        try {
            if (const std::function<void()> action = Find(*target, bound.action)) action();
            else Log::Error("RunActions :: \"" + target->GetPath() + "\" has no action \"" + bound.action + "\"");
        } catch (...) {
            Log::CaughtError("RunActions");
        }
    }
}
