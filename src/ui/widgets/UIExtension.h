#pragma once

class CanvasGroup;

/// What widgets do with the toolkit.
namespace UIExtension {

/// It keeps its place when it can't be seen. None changes nothing.
void Show(CanvasGroup* group);
void Hide(CanvasGroup* group);

}
