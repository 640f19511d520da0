/*
 * Opens a window with SDL and shows draw lists in it, by the graphics card or, if that can't be
 * set up, by drawing in memory and copying the result. Both ways share the window and its size in
 * pixels through one base class. The card's way copies changed areas of the atlas into textures
 * before it draws; the other draws from the atlas directly. A frame runs through Clear, Draw and
 * Present in this order, and in memory Clear is also what fits the picture to the window.
 */
#include "engine/core/Log.h"
#include "engine/render/Atlas.h"
#include "engine/render/DrawList.h"
#include "engine/render/MemoryScreen.h"
#include "engine/render/Screen.h"
#include "engine/render/Surfaces.h"

#include <SDL.h>

#include <algorithm>
#include <span>
#include <stdexcept>

namespace {

// One deleter for three kinds of handles; the type of the pointer picks the call.
struct CloseSdl {
    void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
    void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
};
template <class T>
using SdlHandle = std::unique_ptr<T, CloseSdl>;

// SDL holds only the latest error, so this has to follow the call it judges before another SDL
// call can replace the text.
void Check(bool isGood) {
    if (!isGood) throw std::runtime_error(SDL_GetError());
}

// SDL counts how often a subsystem was started, so each object takes back just its own start. If
// the start fails, the constructor throws and the destructor doesn't run.
struct VideoSystem {
    VideoSystem() { Check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0); }
    ~VideoSystem() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
};

/// A window of the system. What draws in it is below.
class SystemScreen : public Screen {
public:
    SystemScreen(const std::string& title, int width, int height)
        : _window(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI)) {
        Check(_window != nullptr);
    }

    int GetWidth() const override { return GetPixelSize().x; }
    int GetHeight() const override { return GetPixelSize().y; }
    void SetSize(int width, int height) override { SDL_SetWindowSize(_window.get(), width, height); }
    // A window 800 points wide with 1600 pixels turns 100 points into 200 pixels. The lower bound
    // of 1 keeps a window without a size from dividing by zero.
    Vec2 ToPixels(Vec2 points) const override {
        SDL_Point size;
        SDL_GetWindowSize(_window.get(), &size.x, &size.y);
        const SDL_Point pixels = GetPixelSize();
        return points * Vec2(pixels.x, pixels.y) / Vec2(std::max(size.x, 1), std::max(size.y, 1));
    }
    Vec2 GetLargestSize() const override {
        // SDL gives a negative index on failure, which becomes the first display. If its bounds
        // can't be read either, the 1 by 1 set here remains.
        SDL_Rect display{0, 0, 1, 1};
        SDL_GetDisplayBounds(std::max(SDL_GetWindowDisplayIndex(_window.get()), 0), &display);
        return ToPixels({display.w, display.h});
    }
    bool IsHidden() const override { return SDL_GetWindowFlags(_window.get()) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN); }

protected:
    SDL_Window* GetWindow() const { return _window.get(); }
    SDL_Point GetPixelSize() const {
        SDL_Point size;
        SDL_GetWindowSizeInPixels(_window.get(), &size.x, &size.y);
        return size;
    }

private:
    // Members are made in this order and destroyed in reverse: video has to run before the window
    // is created and until it is gone.
    VideoSystem _video;
    SdlHandle<SDL_Window> _window;
};

/// Drawn by a graphics card.
class CardScreen final : public SystemScreen {
public:
    CardScreen(const std::string& title, int width, int height)
        : SystemScreen(title, width, height), _renderer(SDL_CreateRenderer(GetWindow(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC)) {
        Check(_renderer != nullptr);
        SDL_RendererInfo info{};
        SDL_GetRendererInfo(_renderer.get(), &info);
        // 0 where it doesn't say.
        const int largest = std::min(info.max_texture_width, info.max_texture_height);
        // Has to come before AddPage, which makes its texture in the size set here. The size is
        // only lowered: a larger limit of the card changes nothing.
        if (largest > 0 && largest < Atlas::LargestPage) Atlas::Get().SetPageSize(largest);
        AddPage();
        // Two triangles for each four corners: the same for every batch.
        for (uint32_t first = 0; first < MostVertices; first += 4) {
            // For first = 4 this adds 4, 5, 6, 4, 6, 7. The last four corners end at 65535, the
            // highest number that 16 bits hold.
            for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) _indices.push_back(uint16_t(first + corner));
        }
    }

    void Clear(Color color) override {
        SDL_SetRenderDrawColor(_renderer.get(), color.r, color.g, color.b, 255);
        SDL_RenderClear(_renderer.get());
    }

    void Draw(const DrawList& list) override {
        // Comes before the batches, as they may use pages or pictures that entered the atlas since
        // the last frame.
        UpdatePages();
        for (const DrawList::Batch& batch : list.GetBatches()) {
            const SDL_Rect clip{batch.clip.x, batch.clip.y, batch.clip.width, batch.clip.height};
            if (batch.isClipped && batch.clip.IsEmpty()) continue;
            SDL_RenderSetClipRect(_renderer.get(), batch.isClipped ? &clip : nullptr);
            std::span<const DrawList::Vertex> rest = list.GetVertices(batch);
            while (!rest.empty()) {
                // The limit is a multiple of four, so no group of four corners is torn apart, and
                // each portion can use the indices from their start. 70000 vertices are drawn as
                // 65536 and 4464.
                const auto vertices = rest.first(std::min(rest.size(), MostVertices));
                rest = rest.subspan(vertices.size());
                // Position, colour and texture place lie side by side in a vertex, so all three
                // share its size as their stride. The cast relies on the colour having the layout
                // of SDL_Color.
                const auto* color = reinterpret_cast<const SDL_Color*>(&vertices[0].color);
                constexpr int Stride = sizeof(DrawList::Vertex);
                SDL_RenderGeometryRaw(_renderer.get(), _pages[batch.page].get(), &vertices[0].position.x, Stride, color, Stride, &vertices[0].texture.x, Stride,
                    int(vertices.size()), _indices.data(), int(vertices.size() / 4 * 6), sizeof(uint16_t));
            }
        }
        // The clip is a state of the renderer and would otherwise outlast this list.
        SDL_RenderSetClipRect(_renderer.get(), nullptr);
    }

    // Call it before Present, after which SDL no longer vouches for what the back buffer holds. A
    // failed read gives an empty list, so check its size before indexing.
    const std::vector<uint32_t>& ReadPixels() override {
        const SDL_Point size = GetPixelSize();
        _pixels.resize(size_t(size.x) * size.y);
        if (SDL_RenderReadPixels(_renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA32, _pixels.data(), size.x * 4) != 0) _pixels.clear();
        return _pixels;
    }

    void Present() override { SDL_RenderPresent(_renderer.get()); }

private:
    /// Drawn at one go, so that their numbers fit into 16 bits.
    static constexpr size_t MostVertices = 65536;

    void AddPage() {
        const int size = Atlas::GetPageSize();
        // The handle owns the texture from the start, so it is freed if a check below throws.
        SdlHandle<SDL_Texture> page(SDL_CreateTexture(_renderer.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, size, size));
        Check(page != nullptr);
        // Colours are multiplied by their alpha already.
        const SDL_BlendMode mode = SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
            SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
        // A renderer that doesn't know this blend mode fails here. For the first page that happens
        // within the constructor, so Open turns to drawing in memory.
        Check(SDL_SetTextureBlendMode(page.get(), mode) == 0);
        SDL_SetTextureScaleMode(page.get(), SDL_ScaleModeLinear);
        _pages.push_back(std::move(page));
    }

    /// Brings what is new in the atlas to the card.
    void UpdatePages() {
        Atlas& atlas = Atlas::Get();
        const int size = Atlas::GetPageSize();
        // The atlas may have shrunk; textures beyond its last page are freed.
        if (_pages.size() > atlas.GetPageCount()) _pages.resize(atlas.GetPageCount());
        for (size_t i = 0; i < atlas.GetPageCount(); ++i) {
            // Pages are visited in order, so at most one texture is lacking at each step.
            if (i >= _pages.size()) AddPage();
            for (const PixelArea& area : atlas.TakeChanges(i)) {
                const SDL_Rect rect{area.x, area.y, area.width, area.height};
                // The source begins at the area's upper left pixel: with pages of 1024, an area at
                // x 10, y 2 begins 2 * 1024 + 10 = 2058 pixels in. The pitch stays that of a whole
                // page, since the area is only a part of each row.
                SDL_UpdateTexture(_pages[i].get(), &rect, atlas.GetPixels(i) + size_t(area.y) * size + area.x, size * 4);
            }
        }
    }

    // Stands before the textures so that it is destroyed after them; SDL textures must not be
    // destroyed once their renderer is gone.
    SdlHandle<SDL_Renderer> _renderer;
    std::vector<SdlHandle<SDL_Texture>> _pages;
    std::vector<uint16_t> _indices;
    std::vector<uint32_t> _pixels;
};

/// Drawn in memory and then shown, where there is no graphics card.
class PlainScreen final : public SystemScreen {
public:
    PlainScreen(const std::string& title, int width, int height) : SystemScreen(title, width, height), _memory(width, height) {}

    void Clear(Color color) override {
        const SDL_Point size = GetPixelSize();
        // The window may have been resized, or have more pixels than the points asked for, so the
        // size is compared at each frame before drawing.
        if (size.x != _memory.GetWidth() || size.y != _memory.GetHeight()) _memory.SetSize(size.x, size.y);
        _memory.Clear(color);
    }
    void Draw(const DrawList& list) override {
        _memory.Draw(list);
        // It reads the pages themselves.
        Atlas::Get().DropChanges();
    }
    const std::vector<uint32_t>& ReadPixels() override { return _memory.ReadPixels(); }

    void Present() override {
        // Fetched anew each time, because SDL gives up the old surface when the window changes its
        // size.
        SDL_Surface* target = SDL_GetWindowSurface(GetWindow());
        const int width = _memory.GetWidth();
        // Borrows the pixels without a copy, so the memory must not be drawn to or resized while
        // this surface lives. The blit only reads from it, which is why const may be cast away.
        const SurfaceHandle drawn(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint32_t*>(_memory.ReadPixels().data()), width, _memory.GetHeight(), 32, width * 4, SDL_PIXELFORMAT_RGBA32));
        if (!target || !drawn) return;
        // Without this, SDL would blend by alpha and let the window's former content shine
        // through.
        SDL_SetSurfaceBlendMode(drawn.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(drawn.get(), nullptr, target, nullptr);
        SDL_UpdateWindowSurface(GetWindow());
    }

private:
    MemoryScreen _memory;
};

}

std::unique_ptr<Screen> Screen::Open(const std::string& title, int width, int height) {
    try {
        return std::make_unique<CardScreen>(title, width, height);
    } catch (const std::exception& error) {
        Log::Info(std::string("Screen::Open :: no graphics card: ") + error.what());
        // The attempt above may have lowered the page size for a card before it failed. Its window
        // and renderer are already destroyed here. If the plain window fails too, that error goes
        // to the caller.
        Atlas::Get().SetPageSize(Atlas::LargestPage);
        return std::make_unique<PlainScreen>(title, width, height);
    }
}
