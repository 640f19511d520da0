/*
 * Fades the cadaver's graphic, if it has one, in on spawn and out on a despawn that isn't
 * immediate.
 */
#include "game/summoner/WorldCadaver.h"

void WorldCadaver::OnSpawned() {
    WorldGameEntity::OnSpawned();
    if (GetGraphic()) GetGraphic()->Fade(0.0f, 1.0f, FADE_DURATION);
}

void WorldCadaver::OnDespawned(bool immediate) {
    if (!immediate && GetGraphic()) GetGraphic()->Fade(1.0f, 0.0f, FADE_DURATION);
    WorldGameEntity::OnDespawned(immediate);
}
