#pragma once

#include "engine/core/Async.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UITextArgs.h"

#include <string>
#include <vector>

/// Makes a button of the gallery show what the game shows, through the same door.
class GalleryCall final : public Component {
public:
    using Needs = Button;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    void Call();

    /// Presets of the common dialog.
    std::vector<std::string> _alerts;
    std::vector<EntitySpawn> _popups;
    std::vector<SerializableUITextArgs> _messages;
    /// How often each of them is asked for.
    int32_t _messageCount = 1;
    CancelSource _alert;
    Subscription _clicked;
};
