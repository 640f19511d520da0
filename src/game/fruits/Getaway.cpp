/*
 * Makes an enemy flee once he has touched the tree's equipments. Two events work side by side: a
 * knocked-off fruit leads to Take, which shows its icon, and the touch leads to OnTriggerEnter,
 * which makes this component a movement agent, so that Move carries the enemy off.
 */
#include "game/fruits/Getaway.h"

#include "battle/effects/VFX.h"
#include "battle/equipments/EquipmentSlotDeactivaterOnTriggerEnter.h"
#include "battle/equipments/WorldEquipments.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"
#include "game/fruits/Fruit.h"
#include "game/fruits/WorldFruit.h"

#include <cmath>

void Getaway::Fields(FieldVisitor& fields) { fields("prey", _prey)("takenVFXSpawn", _takenVFXSpawn)("velocity", _velocity); }

void Getaway::OnEnable() {
    _isOnTheWay = false;
    // An earlier flight may have left its prey showing, so each enabling starts with empty claws.
    if (_prey) _prey->GetObject().SetActive(false);
    auto* claws = GetObject().GetComponent<EquipmentSlotDeactivaterOnTriggerEnter>();
    if (claws) _taken = claws->OnKnockedOffEvent.Add([this](IWorldEquipment& prey) { Take(prey); });
}

void Getaway::OnDisable() { _taken.Reset(); }

void Getaway::Take(IWorldEquipment& prey) {
    const auto* fruit = dynamic_cast<WorldFruit*>(&prey);
    if (!fruit || !fruit->GetFruit()) return;
    VFX::SpawnAsync(_takenVFXSpawn, fruit->GetTransform().GetPosition());
    if (!_prey) return;
    _prey->SetPicture(fruit->GetFruit()->GetIcon());
    _prey->GetObject().SetActive(true);
}

void Getaway::OnTriggerEnter(Collider& other) {
    auto* thief = GetObject().GetComponentAbove<WorldEnemy>();
    // The flag lets only the first touch count, so the agent is added once per enabling.
    if (_isOnTheWay || !thief || !thief->GetMovement() || !other.GetObject().GetComponent<WorldEquipments>()) return;
    _isOnTheWay = true;
    // Only the sign changes: with a speed of 3, a thief at x = -2 and a tree at 0, the difference
    // is -2 and he flies at -3, away from the tree.
    _velocity.x = std::copysign(_velocity.x, thief->GetTransform().GetPosition().x - other.GetTransform().GetPosition().x);
    thief->Escape();
    thief->GetMovement()->AddAgent(*this);
}

void Getaway::Move() {
    // No test for null, as OnTriggerEnter adds this agent only after finding the enemy above.
    auto& thief = *GetObject().GetComponentAbove<WorldEnemy>();
    thief.UpdateForward(Vec3(_velocity, 0.0f));
    thief.GetTransform().SetPosition(thief.GetTransform().GetPosition() + Vec3(_velocity * Time::Delta(), 0.0f));
    if (thief.GetAnimator().GetState() != EAnimatorState::Move) thief.GetAnimator().SetState(EAnimatorState::Move);
}
