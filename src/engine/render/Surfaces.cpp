/*
 * Frees SDL surfaces, steps to their rows and measures where their visible pixels lie.
 */
#include "engine/render/Surfaces.h"

#include <SDL_surface.h>

#include <algorithm>
#include <iterator>

void FreeSurface::operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }

const uint32_t* GetRow(const SDL_Surface& surface, int y) {
    // The pitch counts bytes and may be more than four times the width, so the step is made on a
    // char pointer.
    return reinterpret_cast<const uint32_t*>(static_cast<const char*>(surface.pixels) + size_t(y) * surface.pitch);
}

PixelArea FindInk(const SDL_Surface& surface) {
    const auto isInk = [](uint32_t pixel) { return pixel >> 24 != 0; };
    PixelArea ink;
    for (int y = 0; y < surface.h; ++y) {
        const uint32_t* row = GetRow(surface, y);
        const uint32_t* end = row + surface.w;
        const uint32_t* first = std::find_if(row, end, isInk);
        if (first == end) continue;
        // The base of a reverse iterator lies one past the pixel it found: ink from 3 to 7 gives 8
        // - 3 = 5 as the width.
        const uint32_t* last = std::find_if(std::reverse_iterator(end), std::reverse_iterator(first), isInk).base();
        ink = ink.Unite({int(first - row), y, int(last - first), 1});
    }
    return ink;
}
