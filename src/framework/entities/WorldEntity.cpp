#include "framework/entities/WorldEntity.h"

#include <utility>

void WorldEntity::Fields(FieldVisitor& fields) { fields("entityPoolArgs", _entityPoolArgs)("childPoolPresets", _childPoolPresets); }

void WorldEntity::OnRetrievedFromPool(IPool& pool) {
    _pool = &pool;
    _isDestroyedRaised = false;
}

void WorldEntity::RaiseDestroyed() {
    if (!std::exchange(_isDestroyedRaised, true)) OnDestroyedEvent(*this);
}

void WorldEntity::OnDestroy() {
    if (!_isInPool) RaiseDestroyed();
}

void WorldEntity::Destroy() {
    const Ending ending(*this);
    TearDown();
}

void WorldEntity::TearDown() {
    RaiseDestroyed();
    // A hook that runs on the way back may destroy it once more, which then changes nothing.
    if (const Ref<IPool> pool = std::exchange(_pool, nullptr)) pool->ReturnToPool(*this);
    else if (!_isInPool) GetObject().Destroy();
}
