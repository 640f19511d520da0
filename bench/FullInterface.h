#pragma once

#include <cstddef>

class Canvas;
class Label;

/// A screen full of widgets, lists and texts, on a canvas in the running engine.
class FullInterface {
public:
    FullInterface();

    /// One of its numbers changes, as one always does in a battle.
    void Change();
    /// As many corners as it is drawn with.
    size_t CountVertices() const;

private:
    Canvas* _canvas;
    Label* _label;
    int _number = 0;
};
