#pragma once

#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "tests/support/EngineTest.h"

#include <string>

/// A canvas of 1080 × 1920 units that is filled from a prefab, and a finger. Without a window a pixel is a unit.
class InterfaceTest : public EngineTest {
protected:
    InterfaceTest();

    /// The children of a canvas, as they stand in a prefab file. `others` are files that they use.
    SceneObject& Open(const std::string& children);
    SceneObject& Find(std::string_view path);
    template <class T>
    T& Get(std::string_view path) {
        return *Find(path).GetComponent<T>();
    }

    /// Where the middle of a widget is, in pixels.
    Vec2 GetMiddle(std::string_view path);
    void Press(Vec2 place);
    void Move(Vec2 place);
    void Release(Vec2 place);
    void Tap(std::string_view path);

private:
    void Push(EInput kind, Vec2 place);

    SceneObject* _canvas = nullptr;
};
