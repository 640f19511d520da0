#pragma once

class SceneObject;
class WorldUnit;

/// A place on the body of a unit: the child of its graphic at this index, or the graphic itself where there is none.
SceneObject& GetPointOf(const WorldUnit& unit, int childIndex);
