/*
 * Makes the game's classes known in two separate ways. RegisterGame adds components and data types
 * to Classes, and leaves fruit modules and souls to functions of their own. RegisterGameObjects
 * appends registries to the factory arguments, where a text name leads to a concrete type behind a
 * base type. A class that is to be made by name through the factory needs its entry there, whether
 * or not its data type is in Classes.
 */
#include "game/RegisterGame.h"

#include "engine/scene/Classes.h"
#include "framework/FactoryInitializer.h"
#include "game/damage/DeathTreeHealDOEffect.h"
#include "game/damage/DeathTreeHealLaserEffect.h"
#include "game/damage/DeathTreeSkillDamageProcessor.h"
#include "game/damage/DrawAttack.h"
#include "game/damage/FruitAttackCadaverDamageObjectSpawner.h"
#include "game/damage/FruitBasicAttackDamageProcessor.h"
#include "game/damage/PetBasicAttackDamageProcessor.h"
#include "game/field/DeathTreeGraphic.h"
#include "game/field/FadingCover.h"
#include "game/field/VT_Game.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/field/WorldDeathTree.h"
#include "game/fruits/Fruit.h"
#include "game/fruits/Getaway.h"
#include "game/fruits/modules/RegisterFruitModules.h"
#include "game/fruits/WorldFruit.h"
#include "game/souls/RegisterSouls.h"
#include "game/stages/TreeWave.h"
#include "game/stages/VT_StageGenerator.h"
#include "game/summoner/CadaverData.h"
#include "game/summoner/PetSummoner.h"
#include "game/tree/DeathTreeData.h"
#include "game/tree/DeathTreeExpReward.h"
#include "game/tree/DeathTreeLocks.h"
#include "game/tree/DeathTreeStatAbility.h"
#include "game/tree/EvolutionClearStageEvent.h"
#include "game/VT_ClassNames.h"
#include "game/VT_InitialGameState.h"
#include "game/VT_PlayerData.h"
#include "game/VT_RewardStatsGenerator.h"
#include "progression/items/ItemFactory.h"

/// Ready, but no content uses them yet.
static void RegisterSpareGame(Classes& classes) {
    classes.Add<CadaverData>();
    classes.Add<DeathTreeHealDOEffect>();
    classes.Add<DeathTreeSkillDamageProcessorGenerator>();
    classes.Add<DrawAttack>();
    classes.Add<FruitAttackCadaverDamageObjectSpawnerGenerator>();
    classes.Add<VT_InitialData>();
}

void RegisterGame(Classes& classes) {
    classes.Add<VT_PlayerData>();
    classes.Add<VT_InitialGameState>();
    classes.Add<VT_HeroData>();
    classes.Add<DeathTreeData>();
    classes.Add<FruitData>();
    classes.Add<DeathTreeExpRewardData>();
    classes.Add<EvolutionClearStageEvent>();
    classes.Add<VT_RewardStatsGenerator>();

    classes.Add<VT_StageGenerator>();
    classes.Add<VT_NormalStageWaveGenerator>();
    classes.Add<VT_DungeonStageWaveGenerator>();

    classes.Add<WorldDeathTree>();
    classes.Add<DeathTreeGraphic>();
    classes.Add<FadingCover>();
    classes.Add<VT_WorldPlayer>();
    classes.Add<PetSummoner>();
    classes.Add<WorldCadaver>();

    classes.Add<WorldBranchFruit>();
    classes.Add<Getaway>();
    classes.Add<WorldBodyFruit>();
    classes.Add<WorldRootFruit>();
    RegisterFruitModules(classes);

    // The generators are registered and not the processors, because data describes a generator and
    // that one makes the processors.
    classes.Add<PetBasicAttackDamageProcessorGenerator>();
    classes.Add<FruitBasicAttackDamageProcessorGenerator>();
    classes.Add<FruitFixedAttackDamageProcessorGenerator>();
    classes.Add<DeathTreeHealLaserEffectGenerator>();
    RegisterSouls(classes);
    // Passed on as a function and not called here, so the spare classes stay apart from those
    // added directly.
    classes.AddSpares(RegisterSpareGame);
}

void RegisterGameObjects(FactoryInitializationArgs& args) {
    // Whoever asks for a Game by this name gets a VT_Game. The registries are appended, so those
    // already in the list stay.
    args.Registries.push_back(MakeRegistry<Game, VT_Game>(VT_ClassNames::VT_Game));
    // Fruits go through the item registry, which takes the type of their data as well.
    args.Registries.push_back(MakeItemRegistry<Fruit, FruitData>(VT_ClassNames::Fruit));
    // CheckAbilityRules compares className with this same constant, so the key and the check
    // change together.
    args.Registries.push_back(MakeRegistry<Ability, DeathTreeStatAbility>(VT_ClassNames::DeathTreeStatAbility));
    args.Registries.push_back(MakeRegistry<RewardClient, DeathTreeExpReward>(VT_ClassNames::DeathTreeExpReward));
    // The two lock names are written out as text, so renaming the classes does not change what
    // data has to ask for.
    args.Registries.push_back(MakeRegistry<Lockable, DeathTreeLevelLock>("DeathTreeLevelLock"));
    args.Registries.push_back(MakeRegistry<Lockable, DeathTreeEvolutionLevelLock>("DeathTreeEvolutionLevelLock"));
}
