#pragma once

#include <memory>

class IDamageProcessor;

/// An effect that also hurts. Whoever makes one gives it a processor of its own.
class IDamageDealer {
public:
    virtual ~IDamageDealer() = default;

    virtual void SetDamageProcessor(std::unique_ptr<IDamageProcessor> damageProcessor) = 0;
};
