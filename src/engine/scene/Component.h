#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Lifetime.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Routine.h"

enum class EPose;
class Collider;
class Scene;
class SceneObject;
class Transform;

/// One small ability of a scene object. Subclasses say in `Fields` what an author may set, and override the
/// hooks that they need; the engine calls them:
///
///     OnCreate        once, inside the call that makes the object; inactive ones too, children before parents
///     OnEnable        at once, whenever it becomes enabled on an object that is active in the tree
///     OnStart         once, before its first frame
///     OnFixedUpdate, OnUpdate, OnLateUpdate    as often as their name says, while it is enabled and active
///     OnAnimate       once a frame, between the last two: for what moves figures
///     OnTriggerEnter, OnTriggerExit            when a collider of this object meets or leaves another (see Collider),
///                                              also while the component itself is disabled
///     OnDisable       at once, the counterpart of OnEnable
///     OnDestroy       once, at the end of the frame in which its object was destroyed
///
/// A hook that throws is logged, and the frame goes on.
class Component : public Lifetime {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    ~Component() override;

    SceneObject& GetObject() const { return *_object; }
    Transform& GetTransform() const;
    const ClassInfo& GetClass() const { return *_class; }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    /// Enabled, and its object active in the tree.
    bool IsRunning() const { return _isRunning; }

    /// Runs the routine up to its first wait. It ends when the object is deactivated or destroyed, or when it is
    /// stopped; disabling only the component doesn't stop it. Under an inactive object it doesn't start.
    RoutineHandle StartRoutine(Routine routine);
    void StopAllRoutines();

    /// Takes this component off its object at the end of the frame.
    void Remove();

    /// What an author may set; subclasses call their base first.
    virtual void Fields(FieldVisitor& fields) {}
    /// After the fields were read or copied, before OnCreate.
    virtual void OnFieldsRead() {}

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnFixedUpdate() {}
    virtual void OnUpdate() {}
    virtual void OnAnimate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    virtual void OnTriggerEnter(Collider& other) {}
    virtual void OnTriggerExit(Collider& other) {}
    /// At once, when its object itself goes to another parent.
    virtual void OnParentChanged(EPose pose) {}

    /// For whoever calls a hook, inside the catch block: what it threw costs this hook alone.
    void LogHookError(std::string_view hook) const;

private:
    friend class Scene;
    friend class SceneObject;
    friend class HookList;
    friend class CopyPlan;

    SceneObject* _object = nullptr;
    const ClassInfo* _class = nullptr;
    RoutineList _routines;
    uint64_t _serial = 0;
    /// In which activation of its object it was last looked at.
    uint32_t _activation = 0;
    bool _isEnabled = true;
    bool _isRunning = false;
    bool _isCreated = false;
    bool _isStarted = false;
    bool _isWaitingForStart = false;
    bool _isRemoved = false;
};
