#include "framework/entities/WorldEntity.h"

void WorldEntity::Fields(FieldVisitor& fields) { fields("entityPoolArgs", _entityPoolArgs)("childPoolPresets", _childPoolPresets); }

void WorldEntity::Destroy() {
    OnDestroyedEvent(*this);
    // A hook that runs on the way back may destroy it once more, which then changes nothing.
    if (const Ref<IPool> pool = std::exchange(_pool, nullptr)) pool->ReturnToPool(*this);
    else if (!_isInPool) GetObject().Destroy();
}
