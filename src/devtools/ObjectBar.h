#pragma once

#include "devtools/IconSlot.h"
#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

class DamageObjectSpawnerGenerator;
class IDamageObjectSpawner;

/// A button for each kind of damage object, which sends one from where the hero stands.
class ObjectBar final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    struct Object : IconSlot {
        const DamageObjectSpawnerGenerator* spawnerGenerator = nullptr;
        /// So far before the hero.
        float distance = 0.0f;
        /// Units a second; for those that move.
        float speed = 0.0f;

        void Fields(FieldVisitor& fields);
    };

    void Send(const Object& object);
    static Routine SpawnRoutine(std::unique_ptr<IDamageObjectSpawner> spawner);

    std::vector<Object> _objects;
    const Prefab* _slot = nullptr;
    /// The buttons go there.
    Ref<SceneObject> _slots;
    Subscriptions _clicks;
};
