#pragma once

#include "engine/scene/Component.h"
#include "ui/popups/IUIPopupListener.h"

class UIAlert_Panel;

/// The one dialog for all that the game asks in a few words, or has to tell before anything else can go on.
class UIAlert final : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    Ref<UIAlert_Panel> _panel;
    /// Of its contents, where no preset says otherwise.
    float _height = 0.0f;
};
