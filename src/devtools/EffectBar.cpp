/*
 * Makes a button for each entry at the start; a click runs that entry's damage processor over
 * whatever can be damaged on its target layers. The first hero found is the source, and without
 * one a click does nothing.
 */
#include "devtools/EffectBar.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldHero.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"

static constexpr float WholeField = 50.0f;

void EffectBar::Fields(FieldVisitor& fields) { fields("hits", _hits)("slot", _slot)("slots", _slots); }

void EffectBar::Hit::Fields(FieldVisitor& fields) {
    IconSlot::Fields(fields);
    fields("targets", targets)("damageProcessorGenerator", damageProcessorGenerator);
}

void EffectBar::OnStart() {
    // The click keeps a reference into _hits, so the vector must not change once the buttons
    // exist.
    for (const Hit& hit : _hits) _clicks += hit.Make(*_slot, *_slots).OnClickedEvent.Add([this, &hit] { Strike(hit); });
}

void EffectBar::Strike(const Hit& hit) {
    auto* hero = Scene::Get().FindFirst<WorldHero>();
    if (!hero) return;
    const auto processor = hit.damageProcessorGenerator.GenerateDamageProcessor(*hero);
    // One processor serves all targets, so its values are updated once, before the first.
    processor->UpdateValues();
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(0.0f), WholeField, hit.targets)) {
        if (auto* damageable = collider->GetObject().GetComponent<IDamageable>()) processor->ProcessDamage(*damageable);
    }
}
