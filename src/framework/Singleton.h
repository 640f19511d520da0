#pragma once

#include "engine/core/SharedState.h"
#include "engine/scene/SceneObject.h"

/// Base of the managers that are components: one of each kind, found from everywhere. A later one takes over.
/// Managers outside the scene derive from SettingsSingleton.
template <class T>
class Singleton : public Component {
public:
    /// Throws when there is none.
    static T& GetInstance() { return **Instance(); }
    static bool HasInstance() { return bool(*Instance()); }

    void Fields(FieldVisitor& fields) override { fields("dontDestroyOnLoad", _dontDestroyOnLoad); }

    void OnCreate() override {
        if (_dontDestroyOnLoad) GetObject().SurviveLevels();
        *Instance() = static_cast<T*>(this);
    }

    /// Without its per-frame hooks it is still the instance.
    virtual void Activate() { SetEnabled(true); }
    virtual void Deactivate() { SetEnabled(false); }

private:
    static SharedState<Ref<T>>& Instance() {
        static SharedState<Ref<T>> instance;
        return instance;
    }

    bool _dontDestroyOnLoad = false;
};
