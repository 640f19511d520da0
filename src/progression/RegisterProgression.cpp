#include "progression/RegisterProgression.h"

#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/FactoryInitializer.h"
#include "progression/abilities/DummyAbility.h"
#include "progression/abilities/HeroStatAbility.h"
#include "progression/locks/EmptyLock.h"
#include "progression/locks/InReadyLock.h"
#include "progression/locks/StageLock.h"
#include "progression/stats/UnitStatData.h"

void RegisterProgression(Classes& classes) { classes.Add<UnitStatData>(); }

void RegisterProgressionObjects(FactoryInitializationArgs& args) {
    args.Registries.push_back(MakeRegistry<Lockable, EmptyLock>("EmptyLock"));
    args.Registries.push_back(MakeRegistry<Lockable, InReadyLock>("InReadyLock"));
    args.Registries.push_back(MakeRegistry<Lockable, StageLock>("StageLock"));

    args.Registries.push_back(MakeRegistry<Ability, DummyAbility>(ClassNames::DummyAbility));
    args.Registries.push_back(MakeRegistry<Ability, HeroStatAbility>(ClassNames::HeroStatAbility));
    args.Registries.push_back(MakeRegistry<Ability, UnitStatAbility>(ClassNames::UnitStatAbility));
}
