/*
 * Binds the cameras, lights and world of a battle level by name, after the base's fields.
 */
#include "battle/game/GameSceneController.h"

#include "battle/cameras/Cameras.h"
#include "battle/entities/World.h"
#include "battle/game/Lights.h"

void GameSceneController::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("cameras", _cameras)("lights", _lights)("world", _world);
}
