#pragma once

#include "engine/core/SharedState.h"
#include "engine/scene/SceneObject.h"

/// Base of the managers that are components: one of each kind, found from everywhere. A later one takes over.
/// Managers outside the scene derive from SettingsSingleton. `Base` is a component that T is besides.
template <class T, class Base = Component>
class Singleton : public Base {
public:
    /// Throws when there is none.
    static T& GetInstance() { return **Instance(); }
    static bool HasInstance() { return bool(*Instance()); }

    void Fields(FieldVisitor& fields) override {
        Base::Fields(fields);
        fields("dontDestroyOnLoad", _dontDestroyOnLoad);
    }

    void OnCreate() override {
        Base::OnCreate();
        if (_dontDestroyOnLoad) this->GetObject().SurviveLevels();
        *Instance() = static_cast<T*>(this);
    }

    /// Without its per-frame hooks it is still the instance.
    virtual void Activate() { this->SetEnabled(true); }
    virtual void Deactivate() { this->SetEnabled(false); }

private:
    static SharedState<Ref<T>>& Instance() {
        static SharedState<Ref<T>> instance;
        return instance;
    }

    bool _dontDestroyOnLoad = false;
};
