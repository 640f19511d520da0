/*
 * Passes drawing on to one of two back ends: a visible screen behind a frame keeper, or a picture
 * in memory that is drawn to directly. Whether _frame is set picks the path in each drawing call,
 * while questions about size go straight to the screen. One window may exist at a time, and a
 * static pointer leads to it.
 */
#include "engine/render/Window.h"

#include "engine/core/Log.h"
#include "engine/render/FrameKeeper.h"
#include "engine/render/MemoryScreen.h"
#include "engine/render/Pictures.h"
#include "engine/render/Surfaces.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

static Window* instance = nullptr;

Window::Window(const std::string& title, int width, int height, EKind kind) {
    if (instance) throw std::logic_error("Window :: there is one already");
    if (kind == EKind::Visible) {
        _screen = Screen::Open(title, width, height);
        _frame = std::make_unique<FrameKeeper>(*_screen);
    } else {
        _screen = std::make_unique<MemoryScreen>(width, height);
    }
    // Set once the screen is there: if opening it throws, no destructor runs to clear the pointer.
    instance = this;

    // Pictures are drawn once, for the largest that they may be shown.
    const Vec2 largest = _screen->GetLargestSize() / Vec2(1080.0f, 1920.0f);
    // The smaller ratio is rounded up to quarters: 1440 by 3200 gives min(1.33, 1.67), and so 1.5.
    Pictures::SetDetail(std::clamp(std::ceil(std::min(largest.x, largest.y) * 4.0f) / 4.0f, 1.0f, 3.0f));
}

Window::~Window() { instance = nullptr; }

Window& Window::GetInstance() {
    if (!instance) throw std::logic_error("Window :: there is none");
    return *instance;
}

bool Window::HasInstance() { return instance != nullptr; }

int Window::GetWidth() const { return _screen->GetWidth(); }
int Window::GetHeight() const { return _screen->GetHeight(); }
void Window::SetSize(int width, int height) { _screen->SetSize(width, height); }
Vec2 Window::ToPixels(Vec2 points) const { return _screen->ToPixels(points); }
bool Window::IsHidden() const { return _screen->IsHidden(); }

void Window::Clear(Color color) {
    if (_frame) _frame->Clear(color);
    else _screen->Clear(color);
}

void Window::Draw(const DrawList& list) {
    if (_frame) _frame->Add(list);
    else _screen->Draw(list);
}

void Window::Present() {
    if (_frame) _frame->Present();
    else _screen->Present();
}

bool Window::SaveScreenshot(const std::string& file) {
    // A visible window's lists are still with the frame keeper, so they are drawn before the
    // pixels are read.
    if (_frame) _frame->Draw();
    const std::vector<uint32_t>& pixels = _screen->ReadPixels();
    const int width = GetWidth();
    const int height = GetHeight();
    SurfaceHandle surface;
    // A wrong number of pixels leaves the surface empty, which counts as a failure below.
    if (pixels.size() == size_t(width) * height) {
        // The surface borrows the pixels and doesn't copy them.
        surface.reset(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(pixels.data()), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32));
    }
    const bool isSaved = surface && IMG_SavePNG(surface.get(), file.c_str()) == 0;
    if (!isSaved) Log::Error("Window::SaveScreenshot :: " + file + ": " + SDL_GetError());
    return isSaved;
}
