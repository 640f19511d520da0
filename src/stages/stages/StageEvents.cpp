/*
 * Runs what a cleared stage brings about: the list calls its events in their stored order, and a
 * promotion event goes from the stage's user to the hero's promotions and has the one at its index
 * processed.
 */
#include "stages/stages/StageEvents.h"

#include "engine/core/Fields.h"
#include "progression/growth/PromoProcessorClient.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "stages/stages/Stage.h"
#include "state/UserClient.h"

void StageEvents::Fields(FieldVisitor& fields) { fields("stageEvents", _stageEvents); }

void StageEvents::Invoke(Stage& stage) const {
    for (const StageEvent* event : _stageEvents) {
        // An entry may be null and is passed over; the rest still run.
        if (event) event->Invoke(stage);
    }
}

void PromoClearStageEvent::Fields(FieldVisitor& fields) { fields("Promo", _promo); }

void PromoClearStageEvent::Invoke(Stage& stage) const {
    PromoProcessorClient::ProcessClear(stage.GetUser()->GetHero().GetPromos().GetPromoByIndex(static_cast<size_t>(_promo)));
}
