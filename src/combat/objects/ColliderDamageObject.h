#pragma once

#include "combat/objects/DamageObject.h"

#include <unordered_set>

/// Hurts whatever its own collider touches, also only once each.
class ColliderDamageObject : public DamageObject {
public:
    using DamageObject::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;

    /// Where each is hit only once: whether this unit was.
    bool WasCollision(int32_t instanceId) const { return _hitInstanceIds.contains(instanceId); }

    void Fields(FieldVisitor& fields) override;

protected:
    void GetOverlapAll(std::vector<Collider*>& found) override;

private:
    Ref<Collider> _col;
    std::unordered_set<int32_t> _hitInstanceIds;
};
