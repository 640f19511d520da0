#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"

class LevelSystem;
class LocalizedText;

/// Makes a button of the gallery give the hero experience, and tells how far he has come. It is saved as all progress is.
class GalleryExp final : public Component {
public:
    using Needs = Button;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    /// The player's state comes from the server.
    Routine FollowRoutine();
    void Show(const LevelSystem& level);

    Ref<LocalizedText> _text;
    int64_t _gain = 100;
    Subscriptions _whileEnabled;
};
