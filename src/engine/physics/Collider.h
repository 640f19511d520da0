#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

struct Shape;

/// An area around an object by which queries find it (see Physics) and by which it notices others: a circle, a box
/// or a polygon, turned and scaled by the object. An object may have several.
///
/// Where two of them meet, at least one of which is a trigger, on layers that meet each other (LayerTable), every
/// component of both objects gets OnTriggerEnter, once for the pair; at the end OnTriggerExit. Movements count at
/// the next fixed step; when either is disabled, hidden or destroyed, it is over at once.
class Collider : public Component, private PlaceWatcher {
public:
    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool isTrigger);

    Vec2 GetOffset() const { return _offset; }

    /// Of all that it covers, the point nearest to this one, which is the point itself when it lies inside.
    Vec2 GetClosestPoint(Vec2 point) const;
    /// In the world, wherever its object is now.
    Shape GetShape() const;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() final;
    void OnDisable() final;

protected:
    /// Fills an empty shape.
    virtual void MakeShape(Shape& shape) const = 0;
    /// To be called when anything has changed that MakeShape looks at.
    void Refresh() { OnPlaceChanged(); }

private:
    friend class Physics;
    friend class Triggers;

    void OnPlaceChanged() override;

    static constexpr uint32_t NoSlot = UINT32_MAX;

    Vec2 _offset{0.0f};
    bool _isTrigger = false;
    /// Where Physics keeps it while it is enabled.
    uint32_t _slot = NoSlot;
    uint32_t _age = 0;
};
