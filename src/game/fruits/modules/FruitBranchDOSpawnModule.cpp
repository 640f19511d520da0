/*
 * Makes one of two spawn modules, as doType in the data says, and runs the one that spends
 * cadavers: the hero's summoner uses them up and fills in their places, and the burst goes to
 * those.
 */
#include "game/fruits/modules/FruitBranchDOSpawnModule.h"

#include "battle/damage/IDamageProcessor.h"
#include "framework/ContentRules.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/summoner/PetSummoner.h"

Routine FruitBranchCadaverDOSpawnModule::ActRoutine() {
    VT_WorldPlayer* hero = GetFruit().GetHero();
    std::vector<Vec3> places;
    // Without a hero or a consumed cadaver it ends here, with no burst.
    if (!hero || hero->GetPetSummoner().ConsumeCadavers(GetDOStats().spawnCount, places) < 1) co_return;
    GetDamageProcessor()->UpdateValues();
    co_await BurstRoutine(std::move(places));
}

std::shared_ptr<IModule> FruitBranchDOSpawnModuleGenerator::GenerateModule() const {
    switch (_doType) {
    case EDOType::None: break;
    case EDOType::Default: return std::make_shared<FruitBranchDOSpawnModule>(_settings);
    case EDOType::Cadaver: return std::make_shared<FruitBranchCadaverDOSpawnModule>(_settings);
    }
    return nullptr;
}

void FruitBranchDOSpawnModuleGenerator::Fields(FieldVisitor& fields) {
    fields("doType", _doType);
    _settings.Fields(fields);
}

// None is the default, so data without a doType breaks this rule.
void FruitBranchDOSpawnModuleGenerator::OnFieldsRead() { ContentRules::Require(*this, _doType != EDOType::None, "doType", "it has to say which kind it makes"); }
