/*
 * Collects a screen's canvases once, when it is created, and keeps the screen in the UIManager's
 * list until it is destroyed.
 */
#include "ui/screens/UI.h"

#include "engine/scene/SceneObject.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"

void UI::OnCreate() {
    for (UICanvasController* canvas : GetObject().GetComponentsBelow<UICanvasController>()) _canvases.push_back(canvas);
    UIManager::AddUI(*this);
    IPowerSaveListener::Add(EGroup::Screens, *this);
}

void UI::OnDestroy() {
    UIManager::RemoveUI(*this);
    IPowerSaveListener::Remove(*this);
}

UICanvasController* UI::GetCanvasByTag(std::string_view tag) const {
    for (const Ref<UICanvasController>& canvas : _canvases) {
        // A canvas may be gone before its screen, so the reference is tested before its tag is
        // read.
        if (canvas && canvas->GetObject().GetTag() == tag) return canvas.Get();
    }
    return nullptr;
}
