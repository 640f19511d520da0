#include "engine/scene/BoundAction.h"

#include "engine/core/Log.h"
#include "engine/Engine.h"
#include "engine/scene/Classes.h"

static bool Run(SceneObject& target, const std::string& action) {
    if (action != "Show" && action != "Hide") return Engine::Get().GetClasses().RunAction(target, action);
    target.SetActive(action == "Show");
    return true;
}

void RunActions(const std::vector<BoundAction>& actions) {
    // A copy: an action may change or destroy whoever holds the list.
    for (const BoundAction& bound : std::vector<BoundAction>(actions)) {
        SceneObject* target = bound.target.Get();
        if (!target) continue;
        try {
            if (!Run(*target, bound.action)) {
                Log::Error("RunActions :: \"" + target->GetPath() + "\" has no action \"" + bound.action + "\"");
            }
        } catch (...) {
            Log::CaughtError("RunActions");
        }
    }
}
