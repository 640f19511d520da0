#include "game/tree/EvolutionClearStageEvent.h"

#include "engine/core/Fields.h"
#include "game/tree/DeathTree.h"
#include "game/VT_UserClient.h"
#include "progression/growth/PromoProcessorClient.h"
#include "progression/growth/Promos.h"
#include "stages/stages/Stage.h"

void EvolutionClearStageEvent::Fields(FieldVisitor& fields) { fields("EvolutionLevel", _evolutionLevel); }

void EvolutionClearStageEvent::Invoke(Stage& stage) const {
    const auto* user = dynamic_cast<const VT_UserClient*>(stage.GetUser());
    if (user) PromoProcessorClient::ProcessClear(user->GetDeathTree().GetPromos().GetPromoByIndex(static_cast<size_t>(_evolutionLevel)));
}
