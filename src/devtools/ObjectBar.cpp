/*
 * Makes a button for each configured damage object and sends that object out from the first hero
 * found in the scene. Send gets a new spawner for every click, sets its unit, arguments, position
 * and rotation, and passes it to SpawnRoutine, which runs it and starts the trails of the objects
 * it reports. Without a hero a click does nothing.
 */
#include "devtools/ObjectBar.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/entities/DefaultRotation.h"
#include "battle/units/WorldHero.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/IDamageObject.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "combat/spawners/TrailSpawner.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"

void ObjectBar::Fields(FieldVisitor& fields) { fields("objects", _objects)("slot", _slot)("slots", _slots); }

void ObjectBar::Object::Fields(FieldVisitor& fields) {
    IconSlot::Fields(fields);
    fields("spawnerGenerator", spawnerGenerator)("distance", distance)("speed", speed);
}

void ObjectBar::OnStart() {
    // Each handler refers to its entry in _objects, which therefore must stay in place while the
    // buttons live.
    for (const Object& object : _objects) _clicks += object.Make(*_slot, *_slots).OnClickedEvent.Add([this, &object] { Send(object); });
}

void ObjectBar::Send(const Object& object) {
    auto* hero = Scene::Get().FindFirst<WorldHero>();
    if (!hero) return;
    std::unique_ptr<IDamageObjectSpawner> spawner = object.spawnerGenerator->GenerateDamageObjectSpawner();
    spawner->SetUnit(*hero);
    const DamageObjectInitializationArgs& args = spawner->GetDOInitializationArgs();
    // Values are brought up to date before the arguments are used to build the moving ones.
    args.damageProcessor->UpdateValues();
    // Only a positive speed swaps in arguments with a velocity: facing (1, 0, 0) at speed 6 gives
    // (6, 0, 0). At 0 the spawner keeps its own. `args` refers to what is being replaced, so it
    // must not be used below this line.
    if (object.speed > 0.0f) spawner->SetDOInitializationArgs(std::make_unique<MovableColliderDoInitializationArgs>(args, hero->GetForward() * object.speed));
    spawner->SetSpawnPosition(hero->GetTransform().GetPosition() + hero->GetForward() * object.distance);
    spawner->SetSpawnRotation(DefaultRotation);
    // The routine takes over the spawner, because it goes on after Send has returned.
    StartRoutine(SpawnRoutine(std::move(spawner)));
}

Routine ObjectBar::SpawnRoutine(std::unique_ptr<IDamageObjectSpawner> spawner) {
    // What stays behind a moving one keeps its own timing.
    DamageObjectInitializationArgs trailArgs = spawner->GetDOInitializationArgs();
    // This is a copy, so clearing doStats leaves the spawner's own arguments untouched.
    trailArgs.doStats = nullptr;
    // The callback captures its own copy of the arguments and passes over objects without a
    // TrailSpawner. Initialize must come before Activate, since it supplies the arguments and the
    // game.
    co_await spawner->SpawnRoutine([trailArgs](IDamageObject& object) {
        WorldGameEntity& entity = object.GetEntity();
        auto* trail = entity.GetObject().GetComponent<TrailSpawner>();
        if (!trail) return;
        trail->Initialize(trailArgs, *entity.GetGame());
        trail->Activate();
    });
}
