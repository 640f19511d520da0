#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Canvas.h"

class CanvasGroup;

/// One canvas of a screen. Others find it by its object's tag, and put into its safe area what they show there:
/// popups, overlays, loading signs.
class UICanvasController final : public Component {
public:
    using Needs = Canvas;

    /// It isn't drawn without its canvas.
    void Activate();
    void Deactivate();

    Canvas& GetCanvas() const;
    /// Not every canvas has one.
    CanvasGroup* GetCanvasGroup() const;
    SceneObject* GetSafeArea() const { return _safeArea.Get(); }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<SceneObject> _safeArea;
};
