#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"

#include <memory>

class CopyPlan;
class Level;
class SceneObject;

/// A tree of objects to make copies of. It is made of real objects and components that never ran a hook: code
/// may read them.
class Prefab final : public Asset {
public:
    Prefab();
    explicit Prefab(std::unique_ptr<SceneObject> root);
    ~Prefab() override;

    const SceneObject& GetRoot() const { return *_root; }
    /// A file of class "Level": what stands below its root is a part of the scene.
    bool IsLevel() const { return _isLevel; }

private:
    friend class Assets;
    friend SceneObject& Instantiate(const Prefab& prefab, SceneObject* parent);
    friend SceneObject& Instantiate(const Prefab& prefab, Vec3 position, Quat rotation, SceneObject* parent);
    friend void InstantiateLevel(const Prefab& prefab, Level& level);

    const CopyPlan& GetPlan() const;

    std::unique_ptr<SceneObject> _root;
    bool _isLevel = false;
    mutable std::unique_ptr<CopyPlan> _plan;
    mutable std::unique_ptr<CopyPlan> _levelPlan;
};

/// With its authored pose under the parent, or at the root of the active level.
SceneObject& Instantiate(const Prefab& prefab, SceneObject* parent = nullptr);
/// At a place in the world.
SceneObject& Instantiate(const Prefab& prefab, Vec3 position, Quat rotation, SceneObject* parent = nullptr);
/// What stands below the prefab's root becomes the roots of the level.
void InstantiateLevel(const Prefab& prefab, Level& level);
