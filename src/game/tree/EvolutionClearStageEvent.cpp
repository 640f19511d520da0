/*
 * Hands a cleared stage on as a clear of one promotion of the user's tree, chosen by the index in
 * the stage's data.
 */
#include "game/tree/EvolutionClearStageEvent.h"

#include "engine/core/Fields.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/PromoProcessorClient.h"
#include "progression/growth/Promos.h"
#include "stages/stages/Stage.h"
#include "state/UserClient.h"

void EvolutionClearStageEvent::Fields(FieldVisitor& fields) { fields("EvolutionLevel", _evolutionLevel); }

void EvolutionClearStageEvent::Invoke(Stage& stage) const {
    const UserClient* user = stage.GetUser();
    // A stage may have no user; then there is no tree to credit.
    if (user) PromoProcessorClient::ProcessClear(user->Get<DeathTree>().GetPromos().GetPromoByIndex(static_cast<size_t>(_evolutionLevel)));
}
