#pragma once

class WorldGameEntity;

/// Something on the field that hurts whoever comes near. Whoever keeps one keeps an EntityRef to its entity, through
/// which it can be ended early, too.
class IDamageObject {
public:
    virtual ~IDamageObject() = default;

    virtual WorldGameEntity& GetEntity() = 0;
};
