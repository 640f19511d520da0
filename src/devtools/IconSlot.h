#pragma once

#include <string>

class Button;
class FieldVisitor;
class Picture;
class Prefab;
class SceneObject;

/// A button with an icon, for bars with which things are tried out.
struct IconSlot {
    std::string name;
    const Picture* icon = nullptr;

    Button& Make(const Prefab& slot, SceneObject& bar) const;

    void Fields(FieldVisitor& fields);
};
