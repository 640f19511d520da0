#pragma once

class SceneObject;

/// Something that falls to the ground and then flies to whom it belongs.
class IDropableObject {
public:
    virtual ~IDropableObject() = default;
    virtual void Drop(SceneObject& target) = 0;
};
