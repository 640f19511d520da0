#pragma once

#include "engine/animation/Tween.h"

class CanvasGroup;
class Image;
class SceneObject;

/// What widgets do with the toolkit.
namespace UIExtension {

/// That of an object, which gets one where it has none yet.
CanvasGroup& GetCanvasGroup(SceneObject& object);
/// It keeps its place when it can't be seen.
void Show(CanvasGroup& group);
void Hide(CanvasGroup& group);

/// Fills or empties a bar over time.
Tween DOFillAmount(Image& image, float fill, float duration);

}
