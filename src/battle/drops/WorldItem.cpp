/*
 * Shows a won item and moves it to where it is kept. Initialize picks the icon, and Drop starts a
 * routine that bursts out in a random direction, rests, flies to the target and despawns. OnCreate
 * must come first, since ShowIcon scales against the size it records.
 */
#include "battle/drops/WorldItem.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/render/Picture.h"
#include "engine/render/SpriteRenderer.h"
#include "progression/items/InventoryItemData.h"

#include <algorithm>

void WorldItem::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("firstMoveDuration", _firstMoveDuration)("firstMoveSpeed", _firstMoveSpeed)("secondMoveDelay", _secondMoveDelay)("secondMoveSpeed", _secondMoveSpeed)("sr", _sr);
}

void WorldItem::OnCreate() {
    WorldGameEntity::OnCreate();
    if (!_sr) return;
    // Icons are scaled from this and not from the present scale, so repeated use doesn't add up.
    _oldScale = _sr->GetTransform().GetLocalScale();
    if (_sr->GetPicture()) _oldHeight = _sr->GetPicture()->GetSize().y;
}

void WorldItem::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* itemArgs = dynamic_cast<const ItemInitializationArgs*>(args);
    // Kept by pointer, so the data must outlive its use here; without item arguments the picture
    // stays as it was.
    _itemData = itemArgs ? &itemArgs->itemData : nullptr;
    ShowIcon();
    WorldGameEntity::Initialize(instanceId, game, args);
}

void WorldItem::ShowIcon() {
    const Picture* icon = _itemData ? _itemData->GetIcon() : nullptr;
    if (!_sr || !icon) return;
    _sr->SetPicture(icon);
    const float height = icon->GetSize().y;
    // An authored height of 2 and an icon of 4 give 0.5. If either height is missing, the scale
    // stays as authored.
    const float scale = _oldHeight > 0.0f && height > 0.0f ? _oldHeight / height : 1.0f;
    _sr->GetTransform().SetLocalScale({scale * _oldScale.x, scale * _oldScale.y, _oldScale.z});
}

void WorldItem::Drop(SceneObject& target) {
    // A second drop replaces the first, or two routines would move the item at once.
    _dropping.Stop();
    _dropping = StartRoutine(DropRoutine(&target));
}

Routine WorldItem::DropRoutine(Ref<SceneObject> target) {
    const Vec3 burst = Vec3(Normalized(Random::InUnitDisc()), 0.0f) * _firstMoveSpeed;
    const double burstEnd = Time::Now() + _firstMoveDuration;
    while (!Time::IsDue(burstEnd)) {
        GetTransform().SetPosition(GetTransform().GetPosition() + burst * Time::Delta());
        co_await NextFrame();
    }
    co_await Seconds(_secondMoveDelay);
    // Once the target is gone, nobody waits for it.
    while (target) {
        const Vec3 way = target->GetTransform().GetPosition() - GetTransform().GetPosition();
        // Never goes past the target: a step of 1 shrinks to 0.6 when only that is left.
        const float step = std::min(_secondMoveSpeed * Time::Delta(), glm::length(way));
        GetTransform().SetPosition(GetTransform().GetPosition() + Normalized(way) * step);
        const Vec2 rest = Vec2(target->GetTransform().GetPosition() - GetTransform().GetPosition());
        // Within half a unit counts as there, since 0.5 squared is 0.25; depth is left out.
        if (glm::dot(rest, rest) < 0.25f) break;
        co_await NextFrame();
    }
    Despawn(true);
}
