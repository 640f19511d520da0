#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

#include <vector>

class Fruit;
class FruitData;
class PetData;
class Prefab;
class SceneObject;

/// Gives the player some fruits, with a button for each that hangs it on his tree or takes it off, and the pets that may
/// rise beside it.
class FruitBar final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override { StartRoutine(BeginRoutine()); }

private:
    Routine BeginRoutine();
    static void Toggle(Fruit& fruit);

    std::vector<const FruitData*> _fruits;
    std::vector<const PetData*> _pets;
    const Prefab* _slot = nullptr;
    /// The buttons go there.
    Ref<SceneObject> _slots;
    Subscriptions _clicks;
};
