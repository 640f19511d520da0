#pragma once

#include "framework/SceneController.h"
#include "framework/Singleton.h"

class Cameras;
class Lights;
class World;

/// Of a level in which battles are fought: shows them the field, and the cameras that look at it.
class GameSceneController final : public Singleton<GameSceneController, SceneController> {
public:
    Cameras* GetCameras() const { return _cameras.Get(); }
    Lights* GetLights() const { return _lights.Get(); }
    World& GetWorld() const { return *_world; }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<Cameras> _cameras;
    Ref<Lights> _lights;
    Ref<World> _world;
};

/// Of the level that stays, below all others.
class CommonSceneController final : public SceneController {};

/// Marks what belongs to the play in a level.
class Gameplay final : public Component {};
