#pragma once

class SceneObject;
class WorldGameEntity;

/// How an entity of the battle is seen. It stands on the entity's object or below it.
class IGraphic {
public:
    virtual ~IGraphic() = default;

    virtual SceneObject& GetGraphicObject() const = 0;

    /// At each spawn: nothing of the last life is left, and it looks to the right.
    virtual void Initialize(WorldGameEntity& entity) = 0;
    virtual void Destroy() {}
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;

    /// The other way round: the x of its object's local scale changes its sign.
    virtual void Flip() = 0;
    virtual void Fade(float from, float to, float duration) = 0;
    /// When it is hit.
    virtual void Flash(float duration) = 0;
};
