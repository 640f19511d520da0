#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/core/Task.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/UITextArgs.h"

#include <deque>
#include <optional>

/// Shows toasts: short texts over the game that tell what happened, or why something didn't. They wait for the next
/// beat, while it is switched off for the first one afterwards, and what is too much is dropped. The newest lies on top;
/// what stands there already is counted. A toast without its own message gets the usual one, and isn't shown where
/// there is no text. While a popup is open, taps go through them all.
class UIMessageGenerator final : public Component {
public:
    void ShowMessage(const std::string& messageKey, bool localized, EntitySpawn messageSpawn = {}) { ShowMessage(UITextArgs(messageKey, localized), messageSpawn); }
    void ShowMessage(UITextArgs textArgs, EntitySpawn messageSpawn = {});
    /// Whatever waits, and also while it is switched off.
    void ForceShowMessageImmediately(UITextArgs textArgs, EntitySpawn messageSpawn = {});
    /// What waits, and what is on the screen if that is to be destroyed.
    void ClearAll(bool destroyMessage);

    const EntitySpawn& GetDefaultMessage() const { return _defaultMessage; }

    /// A strip below the upper edge where they don't cover what the player reads now.
    void MoveTo(float top, float height);
    void MoveBack();
    /// Lower, as long as they would lie over this part of the window. To be said in each frame; none: nowhere else.
    void KeepOff(const std::optional<Rect>& pixels);

    void Activate() { SetEnabled(true); }
    void Deactivate() { SetEnabled(false); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct MessageRequest {
        EntitySpawn messageSpawn;
        UITextArgs textArgs;
        int32_t count = 1;
    };

    /// With the message that it will have; none: nothing is to be shown.
    bool Complete(MessageRequest& request) const;
    /// Whether the same is on the screen: then it counts up, or on.
    bool TryRepeat(const MessageRequest& request) const;
    Routine MessageRoutine();
    Task<> ShowAsync(MessageRequest request);
    void MakeRoom();
    /// For the open popups, which are what the player reads and taps now.
    void MakeWay();
    void SetDrop(float drop);

    EntitySpawn _defaultMessage;
    float _interval = 0.1f;
    int32_t _maxQueue = 20;
    /// As many are on the screen at once; the oldest go.
    int32_t _mostShown = 4;

    /// While it lies elsewhere.
    std::optional<std::pair<Vec2, Vec2>> _usualOffsets;
    /// How much lower than that it lies.
    float _drop = 0.0f;
    std::deque<MessageRequest> _msgQueue;
    RoutineHandle _messageRoutine;
    Subscriptions _whileEnabled;
};
