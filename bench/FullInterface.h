#pragma once

#include "engine/render/DrawList.h"

class Canvas;
class Label;

/// A screen full of widgets, lists and texts, on a canvas in the running engine.
class FullInterface {
public:
    FullInterface();

    /// One of its numbers changes, as one always does in a battle.
    void Change();
    /// All that it shows, drawn anew.
    DrawList Draw() const;

private:
    Canvas* _canvas;
    Label* _label;
    int _number = 0;
};
