#pragma once

#include "engine/core/SharedState.h"
#include "engine/render/Picture.h"

#include <cstdint>
#include <cstdlib>
#include <memory>
#include <unordered_map>
#include <utility>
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
///
/// To get rid of what is no longer drawn, the pages are renewed strip by strip, one in each frame. Whoever still draws
/// something that lies on the leaving strip moves it away; the rest goes with the strip.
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

    /// Keeps pixels aside that were read but not drawn yet, until the next strip leaves.
    void Keep(const Picture& owner, std::vector<uint32_t> pixels) { _kept[&owner] = std::move(pixels); }
    /// None where they are gone.
    std::vector<uint32_t> TakeKept(const Picture& owner);

    PageRegion GetRegion(const Place& place) const;
    Place GetPlace(const PageRegion& region) const;

    /// Gives back the memory of all pages.
    void Clear();

    /// Of a region that was there at this age.
    ERegionState GetState(const PageRegion& region, uint32_t age) const;

    /// Drops the strip that was leaving, and lets the next one leave. False when all that were there at first are renewed.
    bool RenewNextStrip();
    bool IsRenewing() const { return _isRenewing; }
    /// Away from the leaving strip.
    PageRegion Move(const PageRegion& old);

    /// Of what lies on the pages and aside.
    size_t GetPixelCount() const;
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
    /// Unless something higher has to lie there. The lower they are, the less has to be moved in one frame.
    static constexpr int StripHeight = 512;
    /// A stretch of the upper rim of what a page already holds.
    struct Step {
        int x;
        int y;
        int width;
    };
    enum class EStripState : uint8_t {
        Open,
        /// Waits to be renewed. Nothing is added any more, or it would have to be moved again soon.
        Closed,
        Leaving,
    };
    /// Rows of a page that are filled and given back together.
    struct Strip {
        int top;
        int height;
        /// When it was begun.
        uint32_t age;
        std::vector<Step> rim;
        size_t pixelCount = 0;
        EStripState state = EStripState::Open;
    };
    struct Page {
        std::unique_ptr<uint32_t[], Free> pixels;
        /// From top to bottom, with gaps where some were dropped.
        std::vector<Strip> strips;
        std::vector<PixelArea> changes;
    };

    void AddPage();
    void CloseStrips();
    void DropLeavingStrip();
    /// False where no gap is high enough.
    static bool AddStrip(Page& page, int height);
    static bool FindRoom(Strip& strip, int width, int height, PixelArea& area);
    /// The row of pixels, which ends with the page; from -1 on, as there is a pixel around each place.
    static uint32_t* GetRow(const Page& page, const PixelArea& area, int row) {
        return page.pixels.get() + size_t(area.y + row) * GetPageSize() + area.x;
    }

    inline static SharedState<int> _pageSize{LargestPage};
    std::vector<Page> _pages;
    bool _isRenewing = false;
    std::unordered_map<const Picture*, std::vector<uint32_t>> _kept;
};
