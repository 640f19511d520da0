#include "battle/RegisterBattle.h"

#include "battle/cameras/CameraController.h"
#include "battle/cameras/CameraShaker.h"
#include "battle/cameras/Cameras.h"
#include "battle/cameras/Dynamic.h"
#include "battle/cameras/VirtualCameraController.h"
#include "battle/drops/WorldItem.h"
#include "battle/effects/SpriteVFX.h"
#include "battle/entities/World.h"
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
#include "battle/triggers/AutoDestroy.h"
#include "battle/triggers/DespawnOnTriggerEnter.h"
#include "engine/scene/Classes.h"
#include "framework/ClassNames.h"
#include "framework/values/ObjectFactory.h"

void RegisterBattle(Classes& classes) {
    ObjectFactory::Register<Game>(ClassNames::Game, [] { return std::make_unique<Game>(); });
    classes.Add<GameData>();
    classes.Add<GlobalGameData>();
    classes.Add<GameManager>();
    classes.Add<GameSceneController>();
    classes.Add<CommonSceneController>();
    classes.Add<Gameplay>();
    classes.Add<Lights>();
    classes.Add<World>();

    classes.Add<InputSettings>();
    classes.Add<InputManager>();
    classes.Add<Cameras>();
    classes.Add<CameraController>();
    classes.Add<VirtualCameraController>();
    classes.Add<CameraShaker>();
    classes.Add<Dynamic>();

    classes.Add<Damageable>();
    classes.Add<ExtendableDamageable>();
    classes.Add<EmptyDamageable>();
    classes.Add<SpriteGraphic>();
    classes.Add<MeshGraphic>();
    classes.Add<SkeletalGraphic>();
    classes.Add<AnimatorWrapper>();
    classes.Add<SkeletonAnimator>();

    classes.Add<VFX>();
    classes.Add<SpriteVFX>();
    classes.Add<WorldItem>();
    classes.Add<CurrencyGo>();
    classes.Add<DespawnOnTriggerEnter>();
    classes.Add<AutoDestroy>();
}
