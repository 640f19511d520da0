#include "combat/modules/ShieldGenModule.h"

Routine ShieldGenModule::StrikeRoutine() { co_return; }

void ShieldGenModule::CleanUp() {
    SeekingModule::CleanUp();
    if (WorldGameEntity* shield = std::exchange(_shield, {}).Get()) shield->Despawn(true);
}
