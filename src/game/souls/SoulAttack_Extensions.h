#pragma once

#include "engine/scene/SceneObject.h"

#include <stdexcept>
#include <vector>

/// Stands beside a soul attack and changes what it is about to do, at some steps of the pet's awakening. The attack finds
/// all that stand beside it, and leads them in their order.
template <class Attack>
class SoulAttack_Extensions : public Component {
public:
    /// With the attack, at each spawn.
    virtual void Initialize() {}
    /// Right before each attack, with the soul that it has bought.
    void PrepareAttack() {
        if (IsEnabled(_attack->GetAwakening())) OnAttackReady();
    }
    /// Past the end of its list: no.
    bool IsEnabled(int32_t awakening) const { return awakening >= 0 && size_t(awakening) < _enabledAtAwakening.size() && _enabledAtAwakening[size_t(awakening)]; }

    void Fields(FieldVisitor& fields) override { fields("enabledAtAwakening", _enabledAtAwakening); }
    void OnCreate() override {
        _attack = GetObject().template GetComponent<Attack>();
        if (!_attack) throw std::logic_error("SoulAttack_Extensions :: the attack beside it is of another kind: " + GetObject().GetName());
    }

protected:
    virtual void OnAttackReady() {}

    Attack& GetAttack() const { return *_attack; }

private:
    std::vector<bool> _enabledAtAwakening;
    /// On the same object, as long as this is.
    Attack* _attack = nullptr;
};
