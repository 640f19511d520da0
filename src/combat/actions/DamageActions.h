#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Fields.h"

#include <vector>

class IDamageProcessor;
class IDamageable;
class StatusEffectGenerator;

// Small deeds as data. Files can name and keep them; nothing in the game calls them yet.

/// Base of what can simply happen.
class InvokableEvent : public Asset {
public:
    virtual void Invoke() const = 0;
};

/// Base of what may come with a hit. T is the kind of units that it belongs to.
template <class T>
class DamageActionT : public Asset {
public:
    virtual void Invoke(IDamageProcessor* damageProcessor, IDamageable* target) const = 0;
};

/// All that comes with the hits of something, in order.
template <class T>
struct DamageActionsT {
    bool regardlessTargetDead = false;
    std::vector<const DamageActionT<T>*> damageActions;

    void Fields(FieldVisitor& fields) { fields("regardlessTargetDead", regardlessTargetDead)("damageActions", damageActions); }
};

// Bases that nobody fills yet, so that files may refer to them.
class GameAction : public Asset {};
class DamageAction : public Asset {};
class DamageObjectAction : public Asset {};
class DOExtensionSo : public Asset {};
