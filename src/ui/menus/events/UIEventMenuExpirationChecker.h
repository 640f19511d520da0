#pragma once

#include "engine/scene/Component.h"

/// Hides its object while an event doesn't run: for buttons that lead to a menu of its own.
class UIEventMenuExpirationChecker final : public Component {
public:
    /// Each time the player may see it anew.
    void CheckExpiration();
    uint32_t GetEventId() const { return _eventId; }

    void Fields(FieldVisitor& fields) override { fields("eventId", _eventId); }

private:
    uint32_t _eventId = 0;
};
