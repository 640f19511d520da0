#include "battle/RegisterBattle.h"

#include "battle/cameras/CameraShaker.h"
#include "battle/entities/World.h"
#include "engine/scene/Classes.h"

void RegisterBattle(Classes& classes) {
    classes.Add<World>();
    classes.Add<CameraShaker>();
}
