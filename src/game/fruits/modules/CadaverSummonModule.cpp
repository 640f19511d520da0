/*
 * Lays cadavers at random points around a unit through a PetSummoner, taken from the unit's own
 * object or, for a fruit, from the hero of its tree. Without a summoner only the effect appears.
 */
#include "game/fruits/modules/CadaverSummonModule.h"

#include "framework/Chance.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/summoner/PetSummoner.h"

PetSummoner* CadaverSummonModule::GetSummoner() const { return GetUnit().GetObject().GetComponent<PetSummoner>(); }

PetSummoner* FruitCadaverSummonModule::GetSummoner() const {
    const VT_WorldPlayer* hero = GetFruit().GetHero();
    return hero ? &hero->GetPetSummoner() : nullptr;
}

Routine CadaverSummonModule::ActRoutine() {
    const Vec3 center = GetUnitPosition();
    if (PetSummoner* summoner = GetSummoner()) {
        const float count = GetSummonCount();
        const int whole = ToInt32(count);
        // A count of 2.3 gives 2 for certain and a third with a chance of 0.3.
        const int total = whole + (GameUtils::IsRandomTrigger(count - static_cast<float>(whole)) ? 1 : 0);
        // Nothing more comes once enough are lying.
        for (int i = 0; i < total && !summoner->IsCadaverMax(); ++i) {
            summoner->SummonCadaver(Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(center), _settings.maxSummonDistance), 0.0f), false);
        }
    }
    // Plays even if no cadaver was added.
    VFX::Spawn(_settings.vfxSpawn, center);
    co_return;
}
