#pragma once

#include "engine/animation/Ease.h"
#include "engine/core/Lifetime.h"

#include <glm/vec4.hpp>

#include <cstdint>
#include <functional>

/// Speaks for one tween that `Tweens` runs: a value that moves by itself. Harmless once that is over.
///
///     Tweens::Fade(*_icon, 0.0f, 0.3f).SetEase(EEase::InQuad).OnComplete(*this, [this] { Close(); });
class Tween {
public:
    Tween() = default;

    /// Moving, or waiting for its delay to pass.
    bool IsRunning() const;
    /// Ends it. The value stays where it is, and nobody is called.
    void Kill();
    /// Jumps to the end. Nobody is called.
    void Complete();

    /// Without a word: OutQuad.
    Tween& SetEase(EEase ease);
    Tween& SetDelay(float seconds);
    /// Goes on while game time stands still. Without a word: as its canvas says, and on game time in the world.
    Tween& SetRealTime(bool isRealTime = true);
    /// It takes as long as the way needs, instead of a set time.
    Tween& SetSpeed(float unitsPerSecond);
    /// Called at its end, each time it is reached, unless the owner is gone by then.
    Tween& OnComplete(const Lifetime& owner, std::function<void()> callback);

    /// Stays ready after its end, so that GoTo can use it again.
    Tween& Keep();
    /// Sets out anew from the present value, to another end. False once it is killed, over, or its target gone.
    template <class Value>
    bool GoTo(const Value& end);

private:
    friend class Tweens;

    Tween(uint32_t index, uint32_t generation) : _index(index), _generation(generation) {}
    bool GoToValue(const glm::vec4& end);

    uint32_t _index = 0;
    uint32_t _generation = 0;
};
