/*
 * Enters the classes of the battle in the registry, by type and in groups. RegisterBattle calls
 * the groups for units and minds directly, adds the shared rest itself and hands over the spare
 * group as a function. Game alone takes another way, through the ObjectFactory and under a name.
 * No class stands in two groups, so one that moves to another has to leave its old place.
 */
#include "battle/RegisterBattle.h"

#include "battle/ai/enemies/BossStateMachineGenerators.h"
#include "battle/ai/enemies/EnemyStateMachineGenerators.h"
#include "battle/ai/EnemyAI.h"
#include "battle/ai/PetAI.h"
#include "battle/ai/pets/PetStateMachineGenerators.h"
#include "battle/ai/PlayerAI.h"
#include "battle/attacks/AttackAction.h"
#include "battle/attacks/ColliderOverlapAttackAgent.h"
#include "battle/attacks/DamageIncreaseAttackExtension.h"
#include "battle/attacks/EmptyAttack.h"
#include "battle/attacks/ExtendableAreaAttack.h"
#include "battle/attacks/ExtendableMeleeAttack.h"
#include "battle/attacks/MeleeAttack.h"
#include "battle/attacks/PlayerAttack.h"
#include "battle/attacks/ShieldAttack.h"
#include "battle/cameras/CameraController.h"
#include "battle/cameras/Cameras.h"
#include "battle/cameras/CameraShaker.h"
#include "battle/cameras/Dynamic.h"
#include "battle/cameras/VirtualCameraController.h"
#include "battle/drops/WorldItem.h"
#include "battle/effects/SpriteVFX.h"
#include "battle/entities/World.h"
#include "battle/equipments/EquipmentSlotDeactivaterOnTriggerEnter.h"
#include "battle/equipments/WorldEquipments.h"
#include "battle/game/Game.h"
#include "battle/game/GameData.h"
#include "battle/game/GameManager.h"
#include "battle/game/GameSceneController.h"
#include "battle/game/GlobalGameData.h"
#include "battle/game/Lights.h"
#include "battle/graphics/AnimatorWrapper.h"
#include "battle/graphics/SkeletalGraphic.h"
#include "battle/graphics/SkeletonAnimator.h"
#include "battle/graphics/SpriteGraphic.h"
#include "battle/health/EmptyDamageable.h"
#include "battle/health/ExtendableDamageable.h"
#include "battle/input/InputManager.h"
#include "battle/input/InputSettings.h"
#include "battle/movement/DashMovement.h"
#include "battle/movement/EmptyMovement.h"
#include "battle/movement/TeleportMovement.h"
#include "battle/movement/UnitCircularMovement.h"
#include "battle/scanners/PlayerMultipleScanner.h"
#include "battle/triggers/AutoDestroy.h"
#include "battle/triggers/DespawnOnTriggerEnter.h"
#include "battle/units/EnemyData.h"
#include "battle/units/ExtendableWorldEnemy.h"
#include "battle/units/Follower.h"
#include "battle/units/PlayerController.h"
#include "battle/units/WorldEnemy.h"
#include "battle/units/WorldHero.h"
#include "battle/units/WorldPet.h"
#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "records/values/ObjectFactory.h"

/// Who fights, and how.
static void RegisterUnits(Classes& classes) {
    // PlayerController is the only one of the player's own classes in this group; WorldPlayer and
    // WorldHero are among the spares.
    classes.Add<PlayerController>();
    classes.Add<EnemyData>();
    classes.Add<WorldEnemy>();
    classes.Add<ExtendableWorldEnemy>();
    classes.Add<WorldPet>();
    classes.Add<WorldEquipments>();
    classes.Add<EquipmentSlotDeactivaterOnTriggerEnter>();

    // A line stands for the one type in its brackets, so the extendable attack is added besides
    // the plain MeleeAttack. PlayerAttack, HeroMeleeAttack and ShieldAttack are spares.
    classes.Add<EmptyAttack>();
    classes.Add<MeleeAttack>();
    classes.Add<ExtendableMeleeAttack>();
    classes.Add<ExtendableAreaAttack>();
    classes.Add<ColliderOverlapAttackAgent>();
    classes.Add<DamageIncreaseAttackExtension>();

    classes.Add<EmptyMovement>();
    // Neither UnitMovement nor HeroMovement has an include under its own name above. They come in
    // through the other headers, so an include that looks unneeded may be what brings them. The
    // same goes for PhysicsScanner below.
    classes.Add<UnitMovement>();
    classes.Add<HeroMovement>();
    classes.Add<DashMovement>();
    classes.Add<UnitCircularMovement>();
    classes.Add<TeleportMovement>();
    classes.Add<PhysicsScanner>();
    classes.Add<PlayerMultipleScanner>();
}

// Covers enemies and pets: first the AI class, then its state machine generators, each added as a
// class of its own. A new generator needs a line here even when its AI is registered already.
// PlayerAI is a spare.
static void RegisterMinds(Classes& classes) {
    classes.Add<EnemyAI>();
    classes.Add<IdleEnemyStateMachineGenerator>();
    classes.Add<WanderOnlyEnemyStateMachineGenerator>();
    classes.Add<WanderEnemyStateMachineGenerator>();
    classes.Add<RushEnemyStateMachineGenerator>();
    classes.Add<AvoidEnemyStateMachineGenerator>();
    classes.Add<SkillDefaultEnemyStateMachineGenerator>();
    classes.Add<MoveAfterSkillEnemyStateMachineGenerator>();
    classes.Add<SkillOnlyEnemyStateMachineGenerator>();

    classes.Add<PetAI>();
    classes.Add<FollowPetStateMachineGenerator>();
    classes.Add<BehindFollowPetStateMachineGenerator>();
    classes.Add<ChasePetStateMachineGenerator>();
    // Not to be confused with PetWanderStateMachineGenerator, which is a spare, as is
    // MovePetStateMachineGenerator.
    classes.Add<WanderPetStateMachineGenerator>();
    classes.Add<TeleportPetWanderStateMachineGenerator>();
}

/// Ready, but no content uses them yet.
static void RegisterSpareBattle(Classes& classes) {
    // This list runs by the alphabet and not by subject, unlike the groups above, so attacks, pets
    // and graphics stand mixed.
    classes.Add<AttackExtensionSo>();
    classes.Add<AutoDestroy>();
    classes.Add<CommonSceneController>();
    classes.Add<CurrencyGo>();
    classes.Add<Dynamic>();
    classes.Add<Follower>();
    classes.Add<Gameplay>();
    classes.Add<HeroMeleeAttack>();
    classes.Add<Lights>();
    classes.Add<MeshGraphic>();
    classes.Add<MovePetStateMachineGenerator>();
    classes.Add<PetWanderStateMachineGenerator>();
    classes.Add<PlayerAI>();
    classes.Add<PlayerAttack>();
    classes.Add<ProjectileExtensionSo>();
    classes.Add<ScaleAttackAction>();
    classes.Add<ShieldAttack>();
    classes.Add<SkeletonAnimator>();
    classes.Add<UnitFollowMovement>();
    classes.Add<WorldHero>();
    classes.Add<WorldPlayer>();
}

void RegisterBattle(Classes& classes) {
    RegisterUnits(classes);
    RegisterMinds(classes);

    // The factory gets a function that builds a new Game at each call, and finds it by
    // ClassNames::Game; whoever asks for one must use the same name. This doesn't go through the
    // registry passed in, so it takes effect outside of it.
    ObjectFactory::Register<Game>(ClassNames::Game, [] { return std::make_unique<Game>(); });
    classes.Add<GameData>();
    classes.Add<GlobalGameData>();
    classes.Add<GameManager>();
    classes.Add<GameSceneController>();
    classes.Add<World>();

    classes.Add<InputSettings>();
    classes.Add<InputManager>();
    classes.Add<Cameras>();
    classes.Add<CameraController>();
    classes.Add<VirtualCameraController>();
    classes.Add<CameraShaker>();
    // CameraShakerTrigger is added apart from CameraShaker and has no include of its own name
    // either.
    classes.Add<CameraShakerTrigger>();

    // The plain Damageable is added along with its extendable and empty kinds, since content may
    // need any of the three by itself.
    classes.Add<Damageable>();
    classes.Add<ExtendableDamageable>();
    classes.Add<EmptyDamageable>();
    // MeshGraphic and SkeletonAnimator, which would fit in here, are spares.
    classes.Add<SpriteGraphic>();
    classes.Add<SkeletalGraphic>();
    classes.Add<AnimatorWrapper>();

    classes.Add<VFX>();
    classes.Add<SpriteVFX>();
    classes.Add<WorldItem>();
    classes.Add<DespawnOnTriggerEnter>();
    // The function is passed and not called, so it is up to AddSpares when, and whether, the spare
    // classes are added. A direct call like those at the top would put them among the ordinary
    // ones.
    classes.AddSpares(RegisterSpareBattle);
}
