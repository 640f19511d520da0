#pragma once

#include "engine/render/Atlas.h"

#include <cstdint>
#include <memory>

struct SDL_Surface;

struct FreeSurface {
    void operator()(SDL_Surface* surface) const;
};
/// Pictures and letters as SDL hands them over.
using SurfaceHandle = std::unique_ptr<SDL_Surface, FreeSurface>;

/// A row of a surface with 32 bits to a pixel.
const uint32_t* GetRow(const SDL_Surface& surface, int y);
/// The smallest area that holds every pixel that isn't transparent; alpha lies in the highest bits.
PixelArea FindInk(const SDL_Surface& surface);
