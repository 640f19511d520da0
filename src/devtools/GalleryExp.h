#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"

class LocalizedText;

/// Makes a button of the gallery give the hero experience, and tells how much he has. It is saved as all progress is.
class GalleryExp final : public Component {
public:
    using Needs = Button;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    /// The player's state comes from the server.
    Routine ShowRoutine();
    void Show(int64_t exp);
    void Gain();

    Ref<LocalizedText> _text;
    int64_t _gain = 100;
    Subscription _clicked;
};
