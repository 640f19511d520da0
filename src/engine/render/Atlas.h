#pragma once

#include "engine/core/SharedState.h"
#include "engine/render/Picture.h"

#include <cstdint>
#include <cstdlib>
#include <memory>
#include <vector>

/// A rectangle of whole pixels, y downwards.
struct PixelArea {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;

    bool IsEmpty() const { return width <= 0 || height <= 0; }
    PixelArea Intersect(const PixelArea& other) const;
    PixelArea Unite(const PixelArea& other) const;
    bool operator==(const PixelArea&) const = default;
};

/// The pages that everything is drawn from: pictures and letters, packed side by side, so that a whole screen
/// takes few batches. Pixels are RGBA bytes, multiplied by their alpha.
class Atlas {
public:
    /// Room for nearly all that is seen at a time.
    static constexpr int LargestPage = 4096;
    /// The length of a page's side. Some graphics cards have only smaller ones.
    static int GetPageSize() { return *_pageSize; }
    /// Begins anew with such pages.
    void SetPageSize(int size);
    /// The longest side that fits, with the pixel around it.
    static int GetLargestSide() { return *_pageSize - 2; }

    struct Place {
        uint16_t page = 0;
        PixelArea area;
    };

    static Atlas& Get();

    Place Reserve(int width, int height);
    /// Fills a place. Its outermost pixels are repeated once around it, so that no neighbour shines through where
    /// the picture is stretched or turned.
    void Write(const Place& place, const uint32_t* pixels);

    PageRegion GetRegion(const Place& place) const;
    Place GetPlace(const PageRegion& region) const;

    /// Gives back the memory of all pages.
    void Clear();

    /// Begins new pages. What lies on the old ones can be moved there until those are dropped.
    void Renew();
    /// Whether regions of this age can be moved.
    bool IsOld(uint32_t age) const { return !_oldPages.empty() && age + 1 == *PageRegion::Age; }
    bool HasOld() const { return !_oldPages.empty(); }
    PageRegion Move(const PageRegion& old);
    void DropOld() { _oldPages.clear(); }

    /// Of what lies on the pages.
    size_t GetPixelCount() const { return _pixelCount; }
    size_t GetPageCount() const { return _pages.size(); }
    const uint32_t* GetPixels(size_t page) const { return _pages[page].pixels.get(); }
    bool HasChanges() const;
    /// What was written since this was last asked.
    std::vector<PixelArea> TakeChanges(size_t page);
    void DropChanges();

private:
    struct Free {
        void operator()(uint32_t* pixels) const { std::free(pixels); }
    };
    /// A stretch of the upper rim of what a page already holds.
    struct Step {
        int x;
        int y;
        int width;
    };
    struct Page {
        std::unique_ptr<uint32_t[], Free> pixels;
        std::vector<Step> rim;
        std::vector<PixelArea> changes;
    };

    void AddPage();
    /// The row of pixels, which ends with the page; from -1 on, as there is a pixel around each place.
    static uint32_t* GetRow(const Page& page, const PixelArea& area, int row) {
        return page.pixels.get() + size_t(area.y + row) * GetPageSize() + area.x;
    }
    static bool FindRoom(Page& page, int width, int height, PixelArea& area);

    inline static SharedState<int> _pageSize{LargestPage};
    std::vector<Page> _pages;
    std::vector<Page> _oldPages;
    size_t _pixelCount = 0;
};
