/*
 * Turns an object into a frozen drawing with a start time and a duration, then thins it out frame
 * by frame. Both adding and fading first drop what has ended; Show draws the pictures of one
 * canvas.
 */
#include "engine/ui/Afterimages.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Sight.h"

#include <utility>

void Afterimages::Add(const SceneObject& object, Canvas& top, const Sight& window, const View& view, float seconds) {
    // While the window is hidden, nothing fades.
    DropFaded();
    Afterimage& image = _images.emplace_back(Afterimage{&top, {}, Time::RealNow(), seconds});
    image.drawing.Build(object, object.GetParent() ? window.EnterFrom(top.GetObject(), *object.GetParent()) : window);
    image.drawing.Freeze(view);
}

void Afterimages::DropFaded() {
    std::erase_if(_images, [](const Afterimage& image) { return !image.top || image.drawing.IsOutdated() || Time::RealNow() >= image.begin + image.seconds; });
}

void Afterimages::Fade() {
    DropFaded();
    for (Afterimage& image : _images) {
        const float alpha = 1.0f - float(Time::RealNow() - image.begin) / image.seconds;
        // The drawing keeps what earlier calls took away, so only the ratio to the last alpha is
        // applied: from 0.5 to 0.25 it is 0.5.
        image.drawing.Fade(alpha / std::exchange(image.alpha, alpha));
    }
}

void Afterimages::Show(Window& window, const Canvas& top) const {
    for (const Afterimage& image : _images) {
        if (image.top.Get() == &top) image.drawing.Show(window);
    }
}
