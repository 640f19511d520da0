#pragma once

#include "engine/core/Async.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UIPopupArgs.h"
#include "framework/ui/UITextArgs.h"

#include <memory>
#include <string>
#include <vector>

/// Makes a button of the gallery, or of the menus that nothing else opens, show what the game shows, through the same
/// door. What a popup has to be told beyond whose things it shows, a subclass knows.
class GalleryCall : public Component {
public:
    using Needs = Button;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

protected:
    virtual std::unique_ptr<UIPopupArgs> MakeArgs() const;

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
