#pragma once

#include "engine/core/Ref.h"
#include "engine/ui/CanvasDrawing.h"

#include <vector>

class Canvas;

/// What has just been closed, as it was seen last. The thing itself is gone, or somewhere else by now; only its picture
/// fades away, so that nothing vanishes in a blink.
class Afterimages {
public:
    /// Of an object on this canvas, which lies in nothing that clips it.
    void Add(const SceneObject& object, Canvas& top, const Sight& window, const View& view, float seconds);
    /// Once a frame, by the time that has passed.
    void Fade();
    void Show(Window& window, const Canvas& top) const;
    bool IsThere() const { return !_images.empty(); }

private:
    struct Afterimage {
        Ref<Canvas> top;
        CanvasDrawing drawing;
        double begin;
        float seconds;
        float alpha = 1.0f;
    };

    void DropFaded();

    std::vector<Afterimage> _images;
};
