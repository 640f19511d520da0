#pragma once

#include "battle/units/IMovement.h"
#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"

#include <vector>

class IMovementAgent;
class UnitStats;

/// What all kinds of movement share: where the unit is to go, whether it is there, and who moves it meanwhile in place
/// of its own will. It moves nothing by itself.
class BaseMovement : public Component, public IMovement {
public:
    static constexpr float REACHED_DIST = 0.5f;
    static constexpr float SQR_REACHED_DIST = REACHED_DIST * REACHED_DIST;

    void Initialize(WorldUnit& unit) override;
    void Activate() override;
    void Deactivate() override { SetEnabled(false); }

    bool HasDestination() const { return _hasDestination; }
    Vec3 GetDestination() const { return _destination; }
    bool IsArrived() const override { return _isArrived; }
    void SetDestination(Vec3 destination) override;
    void ResetDestination() override;
    void SetPosition(Vec3 position) override;
    /// Near enough; the height doesn't count.
    bool IsReached(Vec2 destination) const;

    int GetHighestMovementOrder() const override;
    void AddAgent(IMovementAgent& agent) override;
    void RemoveAgent(IMovementAgent& agent) override;

    void Fields(FieldVisitor& fields) override;

protected:
    virtual bool CanMove() const { return true; }
    virtual void Arrived() { _isArrived = true; }
    /// Others lead it from now on, or nobody does any more.
    virtual void OnAgentChanged();

    /// Lets the agent in charge move the unit. False when there is none.
    bool MoveByAgent();

    WorldUnit& GetUnit() const { return *_unit; }
    /// From the unit's stats as they are now.
    float GetMoveSpeed() const;
    Vec3 GetPosition() const { return GetTransform().GetPosition(); }

    /// It may move while it strikes.
    bool _canMoveOnAttack = false;
    Vec3 _destination{0.0f};
    bool _hasDestination = false;
    bool _isArrived = false;

private:
    bool _resetTargetOnAgentChanged = false;
    WorldUnit* _unit = nullptr;
    const UnitStats* _unitStats = nullptr;
    /// In the order in which they came.
    std::vector<Ref<IMovementAgent>> _movementAgents;
    Ref<IMovementAgent> _activeAgent;
    bool _isLed = false;
};
