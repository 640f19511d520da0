#pragma once

#include "engine/core/Event.h"
#include "progression/stats/EStatModifierOperator.h"

#include <type_traits>

/// Who attached a modifier. Only its identity counts, through whichever of its classes it is named.
class ModifierSource {
public:
    ModifierSource() = default;
    template <class T>
    ModifierSource(const T* source) {
        if constexpr (std::is_polymorphic_v<T>) _object = dynamic_cast<const void*>(source);
        else _object = source;
    }
    bool operator==(const ModifierSource&) const = default;

private:
    const void* _object = nullptr;
};

/// Anything that changes a stat.
class IUnitStatModifier {
public:
    Event<> OnValueChangedEvent;

    virtual ~IUnitStatModifier() = default;

    virtual EStatModifierOperator GetOperator() const = 0;
    virtual double GetValue() const = 0;
    virtual ModifierSource GetSource() const = 0;
};
