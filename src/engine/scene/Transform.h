#pragma once

#include "engine/core/Math.h"

class SceneObject;

/// Is told when an object has moved, and when its layer or its components changed; after a move only once until
/// somebody asks for the new place.
class PlaceWatcher {
public:
    virtual void OnPlaceChanged() = 0;

protected:
    ~PlaceWatcher() = default;

private:
    friend class Transform;
    PlaceWatcher* _nextWatcher = nullptr;
};

/// Where a scene object stands: its place, rotation and scale relative to its parent, and what follows from
/// them in the world. World values are computed when somebody asks.
class Transform {
public:
    explicit Transform(SceneObject& object) : _object(object) {}
    Transform(const Transform&) = delete;
    Transform& operator=(const Transform&) = delete;

    SceneObject& GetObject() const { return _object; }

    Vec3 GetLocalPosition() const { return _localPosition; }
    Quat GetLocalRotation() const { return _localRotation; }
    Vec3 GetLocalScale() const { return _localScale; }
    /// In degrees, each from 0 up to 360.
    Vec3 GetLocalAngles() const { return ToDegrees(_localRotation); }

    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quat rotation);
    void SetLocalScale(Vec3 scale);
    void SetLocalAngles(Vec3 degrees) { SetLocalRotation(FromDegrees(degrees)); }
    void SetLocal(Vec3 position, Quat rotation, Vec3 scale);

    Vec3 GetPosition() const { return Vec3(GetMatrix()[3]); }
    Quat GetRotation() const;
    Vec3 GetAngles() const { return ToDegrees(GetRotation()); }
    /// The scales of this and all above multiplied; exact where nobody turns a stretched child.
    Vec3 GetScale() const;

    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);
    void SetAngles(Vec3 degrees) { SetRotation(FromDegrees(degrees)); }

    /// From local to world.
    const glm::mat4& GetMatrix() const {
        if (_isStale) Update();
        return _matrix;
    }
    Vec3 ToWorld(Vec3 localPoint) const;
    Vec3 ToLocal(Vec3 worldPoint) const;

    /// Changes whenever the matrix does.
    uint32_t GetVersion() const {
        if (_isStale) Update();
        return _version;
    }

    void AddWatcher(PlaceWatcher& watcher);
    void RemoveWatcher(PlaceWatcher& watcher);

private:
    friend class SceneObject;

    void MarkMoved();
    void MarkStale();
    void TellWatchers() const;
    void Update() const;
    const Transform* GetParent() const;

    SceneObject& _object;
    PlaceWatcher* _watchers = nullptr;
    Vec3 _localPosition{0.0f};
    Vec3 _localScale{1.0f};
    Quat _localRotation{1.0f, 0.0f, 0.0f, 0.0f};
    mutable glm::mat4 _matrix{1.0f};
    mutable uint32_t _version = 0;
    mutable bool _isStale = true;
};
