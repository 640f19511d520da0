#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class DamageObject;

/// Stands beside a damage object and does something with each of its hits.
class DOEffect : public Component {
public:
    virtual void Apply() {}

    void OnCreate() override;

protected:
    DamageObject& GetDamageObject() const { return *_damageObject; }

private:
    DamageObject* _damageObject = nullptr;
};

/// One that works after every hit while it is enabled.
class HitDOEffect : public DOEffect {
public:
    void OnEnable() override;
    void OnDisable() override { _damaged.Reset(); }

private:
    Subscription _damaged;
};

/// Each hit makes all later ones stronger, until the owner refreshes its values.
class IncreaseDamageDOEffect final : public HitDOEffect {
public:
    void Apply() override;
    void Fields(FieldVisitor& fields) override;

private:
    double _damageMultiplier = 0.0;
};

/// The dealer draws strength from each hit.
class HealDOEffect final : public HitDOEffect {
public:
    void Apply() override;
    void Fields(FieldVisitor& fields) override;

private:
    double _healMultiplier = 1.0;
};
