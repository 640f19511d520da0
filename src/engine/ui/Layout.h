#pragma once

#include <optional>

class RectTransform;
class SceneObject;

/// Implemented by components that give sizes and places: groups to what is below them, texts to their own rectangle.
class ILayout {
public:
    virtual ~ILayout() = default;

    /// Places what is directly below.
    virtual void Arrange() {}
    /// After everything below it has found its size.
    virtual void OnArranged() {}
    /// It places what is directly below: nothing there sizes itself.
    virtual bool IsGroup() const { return false; }
    /// What its own rectangle should be to hold it; none where an author has set that.
    virtual std::optional<float> GetFittingWidth() { return {}; }
    virtual std::optional<float> GetFittingHeight(float width) { return {}; }
};

namespace Layout {

/// As it wants to be: what its layouts say, otherwise what it is.
float GetWantedWidth(const RectTransform& rect);
float GetWantedHeight(const RectTransform& rect, float width);

/// Brings everything that has changed from this object down into its place.
void Arrange(SceneObject& object);

}
