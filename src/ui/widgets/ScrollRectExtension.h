#pragma once

#include "engine/ui/ScrollView.h"

/// What menus do with their lists.
namespace ScrollRectExtension {

/// Brings this child of the content to the top, as far as the list reaches.
inline void ScrollContentToVertically(ScrollView& scroll, size_t contentChildIndex) { scroll.ScrollTo(contentChildIndex); }

}
