/*
 * Sets what two skill launchers do differently: the aim of the fan on each update, and the start
 * of projectiles at consumed cadavers.
 */
#include "combat/projectiles/SkillLaunchers.h"

#include "battle/tree/ISummoner.h"
#include "battle/units/IAttack.h"

void SkillNonTargetCircularLauncher::UpdateValues() {
    SkillLauncher::UpdateValues();
    const IAttack* attack = GetUnit().GetAttackable();
    if (IDamageable* target = attack ? attack->GetTarget() : nullptr) AimAt(target);
    else SetTargetPoint(GetUnit().GetTransform().GetPosition() + GetUnit().GetForward());
}

TracerLauncher::Volley CadaverConsumeSkillMultiTracerTargetLauncher::BeginVolley() {
    Volley volley;
    if (auto* summoner = GetUnit().GetObject().GetComponent<ISummoner>()) {
        // Places are read by index up to count, so the two must agree.
        volley.count = summoner->ConsumeCadavers(GetLauncherStats().projectileCount, volley.places);
    }
    return volley;
}
