#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"

/// What contents ask of the player's first steps.
class ITutorial {
public:
    inline static SharedState<Event<>> OnTutorialCompletedEvent;

    /// None before there is one: then nothing is loaded or completed.
    static ITutorial* Get();
    static void Use(ITutorial* tutorial);

    virtual ~ITutorial();

    /// He is led through them right now.
    virtual bool IsLoaded() const = 0;
    virtual bool IsCompleted() const = 0;
};
