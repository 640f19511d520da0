/*
 * Packs pixels into large pages in main memory. Reserve finds a place, Write fills it and notes
 * the changed area, and TakeChanges hands such areas over once. Each page is split into strips
 * that remember how far they are filled. Renewal first closes the strips that exist, then lets one
 * leave with each call; what is still needed has to be moved before the following call drops it. A
 * shared age tells regions on a dropped strip from newer ones in the same rows.
 */
#include "engine/render/Atlas.h"

#include "engine/core/SharedState.h"

#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <new>
#include <stdexcept>
#include <utility>

static SharedState<Atlas> atlas;

PixelArea PixelArea::Intersect(const PixelArea& other) const {
    const int left = std::max(x, other.x);
    const int top = std::max(y, other.y);
    const int right = std::min(x + width, other.x + other.width);
    const int bottom = std::min(y + height, other.y + other.height);
    // Areas that don't meet give a size of 0, not a negative one.
    return {left, top, std::max(right - left, 0), std::max(bottom - top, 0)};
}

PixelArea PixelArea::Unite(const PixelArea& other) const {
    // An empty area must not stretch the result towards its corner.
    if (IsEmpty()) return other;
    if (other.IsEmpty()) return *this;
    const int left = std::min(x, other.x);
    const int top = std::min(y, other.y);
    const int right = std::max(x + width, other.x + other.width);
    const int bottom = std::max(y + height, other.y + other.height);
    return {left, top, right - left, bottom - top};
}

/// Tells the system what to do with the whole pieces of memory that lie in there.
static void Advise(uint32_t* pixels, size_t count, int advice) {
    static const uintptr_t piece = sysconf(_SC_PAGESIZE);
    // The beginning is rounded up and the end down, since advice on a shared piece would also hit
    // its neighbours, and MADV_DONTNEED would wipe their pixels. With pieces of 4096 bytes, 5000
    // to 13000 becomes 8192 to 12288.
    const uintptr_t begin = (reinterpret_cast<uintptr_t>(pixels) + piece - 1) / piece * piece;
    const uintptr_t end = reinterpret_cast<uintptr_t>(pixels + count) / piece * piece;
    if (begin < end) madvise(reinterpret_cast<void*>(begin), end - begin, advice);
}

Atlas& Atlas::Get() { return *atlas; }

void Atlas::SetPageSize(int size) {
    // Comes before the new size, as strips, rims and memory were all laid out for the old one.
    Clear();
    *_pageSize = size;
}

void Atlas::AddPage() {
    const size_t size = GetPageSize();
    // One row more than drawn, since smooth sampling looks at the row below too. Memory that nobody writes to is
    // never taken from the system.
    auto* pixels = static_cast<uint32_t*>(std::calloc(size * (size + 1) + 1, sizeof(uint32_t)));
    if (!pixels) throw std::bad_alloc();
    // The battle and the first menus fill this much. Where memory is handed out slowly, each menu would wait for its share;
    // the title and the curtain before a world have time.
    if (_pages.empty()) Advise(pixels, size * size * 5 / 8, MADV_POPULATE_WRITE);
    _pages.emplace_back().pixels.reset(pixels);
}

// Strips are sorted by their top, so one pass finds the first gap that is high enough, be it
// between two strips or below the last.
bool Atlas::AddStrip(Page& page, int height) {
    int top = 0;
    auto next = page.strips.begin();
    for (; next != page.strips.end() && next->top - top < height; ++next) top = next->top + next->height;
    const int end = next == page.strips.end() ? GetPageSize() : next->top;
    if (end - top < height) return false;
    // Takes more than asked where it can: 100 rows in a gap of 300 get all 300, in a gap of 1000
    // they get 512. A request for 700 gets 700.
    height = std::max(height, std::min(StripHeight, end - top));
    page.strips.insert(next, {top, height, *PageRegion::Age, {{0, top, GetPageSize()}}});
    return true;
}

// Tries the area at the left end of each step. It has to lie below the deepest step that it spans,
// and the place with the smallest y wins, the leftmost among equals.
bool Atlas::FindRoom(Strip& strip, int width, int height, PixelArea& area) {
    const int bottom = strip.top + strip.height;
    std::vector<Step>& rim = strip.rim;
    size_t bestFirst = 0;
    int bestY = bottom + 1;
    for (size_t first = 0; first < rim.size() && rim[first].x + width <= GetPageSize(); ++first) {
        int y = 0;
        int covered = 0;
        // Stays within the rim: the steps always span the whole page without gaps, and the outer
        // loop has checked that the width fits.
        for (size_t i = first; covered < width; ++i) {
            y = std::max(y, rim[i].y);
            covered += rim[i].width;
        }
        if (y + height <= bottom && y < bestY) {
            bestY = y;
            bestFirst = first;
        }
    }
    if (bestY > bottom) return false;
    area = {rim[bestFirst].x, bestY, width, height};

    // The new step takes the place of those below it.
    size_t last = bestFirst;
    // Counts down the width still to be covered. An area 50 wide over steps of 30 and 40 removes
    // the first, and the second loses its first 20 and keeps 20.
    int rest = width;
    while (last < rim.size() && rim[last].width <= rest) rest -= rim[last++].width;
    if (rest > 0) {
        rim[last].x += rest;
        rim[last].width -= rest;
    }
    rim.erase(rim.begin() + bestFirst, rim.begin() + last);
    rim.insert(rim.begin() + bestFirst, {area.x, area.y + height, width});
    return true;
}

Atlas::Place Atlas::Reserve(int width, int height) {
    // Without this check the loop below would add pages forever, since not even an empty one would
    // have room.
    if (std::max(width, height) > GetLargestSide()) throw std::length_error("Atlas::Reserve :: larger than a page");
    PixelArea area;
    while (true) {
        for (size_t page = 0; page < _pages.size(); ++page) {
            for (Strip& strip : _pages[page].strips) {
                // Two more each way, for the pixel around the place that Write fills. The place
                // that is returned leaves it out.
                if (strip.state != EStripState::Open || !FindRoom(strip, width + 2, height + 2, area)) continue;
                strip.pixelCount += size_t(area.width) * area.height;
                return {uint16_t(page), {area.x + 1, area.y + 1, width, height}};
            }
        }
        const auto addStrip = [&](Page& page) { return AddStrip(page, height + 2); };
        // Stops at the first page that can take another strip. A new page starts without strips,
        // so one more round adds a strip and the round after that finds room in it.
        if (std::none_of(_pages.begin(), _pages.end(), addStrip)) AddPage();
    }
}

void Atlas::Write(const Place& place, const uint32_t* pixels) {
    const PixelArea& area = place.area;
    if (area.IsEmpty()) return;
    Page& page = _pages[place.page];
    // Rows -1 and height repeat the first and the last row of the picture; with the columns at
    // both ends, this fills the corners too.
    for (int row = -1; row <= area.height; ++row) {
        const uint32_t* from = pixels + size_t(std::clamp(row, 0, area.height - 1)) * area.width;
        uint32_t* to = GetRow(page, area, row);
        std::memcpy(to, from, size_t(area.width) * sizeof(uint32_t));
        to[-1] = from[0];
        to[area.width] = from[area.width - 1];
    }
    page.changes.push_back({area.x - 1, area.y - 1, area.width + 2, area.height + 2});
}

std::vector<uint32_t> Atlas::TakeKept(const Picture& owner) {
    auto kept = _kept.extract(&owner);
    return kept ? std::move(kept.mapped()) : std::vector<uint32_t>();
}

void Atlas::Clear() {
    _pages.clear();
    _isRenewing = false;
    _kept.clear();
    // Strips begun from now on are younger than any region handed out before, so GetState calls
    // those regions gone even where new strips cover their rows.
    ++*PageRegion::Age;
}

ERegionState Atlas::GetState(const PageRegion& region, uint32_t age) const {
    if (region.page >= _pages.size()) return ERegionState::Gone;
    const float y = region.min.y * float(GetPageSize());
    for (const Strip& strip : _pages[region.page].strips) {
        if (y < float(strip.top) || y >= float(strip.top + strip.height)) continue;
        // A region from age 5 in a strip begun at age 6 lay on an earlier strip that has been
        // dropped.
        if (strip.age > age) return ERegionState::Gone;
        return strip.state == EStripState::Leaving ? ERegionState::Leaving : ERegionState::There;
    }
    return ERegionState::Gone;
}

// The first call closes all strips and marks one as leaving; each later call drops that one and
// marks the next. Strips begun meanwhile are open and are passed over, so the renewal comes to an
// end.
bool Atlas::RenewNextStrip() {
    if (_isRenewing) DropLeavingStrip();
    else CloseStrips();
    for (Page& page : _pages) {
        for (Strip& strip : page.strips) {
            if (strip.state != EStripState::Closed) continue;
            strip.state = EStripState::Leaving;
            _kept.clear();
            // Raised before anything is moved, so that strips begun for the moved pixels, or later
            // in the freed rows, count as younger than what lay there.
            ++*PageRegion::Age;
            return _isRenewing = true;
        }
    }
    return _isRenewing = false;
}

void Atlas::CloseStrips() {
    for (Page& page : _pages) {
        for (Strip& strip : page.strips) strip.state = EStripState::Closed;
    }
}

// Gives the memory back but keeps its addresses, so the rows can be filled again. Only empty pages
// at the end are removed: regions hold page numbers, and those of later pages would shift.
void Atlas::DropLeavingStrip() {
    for (Page& page : _pages) {
        const auto leaving = std::find_if(page.strips.begin(), page.strips.end(), [](const Strip& strip) { return strip.state == EStripState::Leaving; });
        if (leaving == page.strips.end()) continue;
        Advise(page.pixels.get() + size_t(leaving->top) * GetPageSize(), size_t(leaving->height) * GetPageSize(), MADV_DONTNEED);
        page.strips.erase(leaving);
    }
    while (!_pages.empty() && _pages.back().strips.empty()) _pages.pop_back();
}

PageRegion Atlas::Move(const PageRegion& old) {
    const Place from = GetPlace(old);
    const Place to = Reserve(from.area.width, from.area.height);
    // Taken only after Reserve, which may add a page and so move all the others.
    Page& page = _pages[to.page];
    for (int row = -1; row <= from.area.height; ++row) {
        // Begins one pixel to the left and copies two more than the width, so the surrounding
        // pixels come along and needn't be repeated again.
        std::memcpy(GetRow(page, to.area, row) - 1, GetRow(_pages[from.page], from.area, row) - 1, size_t(from.area.width + 2) * sizeof(uint32_t));
    }
    page.changes.push_back({to.area.x - 1, to.area.y - 1, to.area.width + 2, to.area.height + 2});
    PageRegion region = GetRegion(to);
    // Some end within a pixel.
    region.max = region.min + (old.max - old.min);
    return region;
}

// Counts reserved room with its surrounding pixels. It stays counted when its picture is no longer
// drawn, until the strip is dropped.
size_t Atlas::GetPixelCount() const {
    size_t count = 0;
    for (const auto& [owner, pixels] : _kept) count += pixels.size();
    for (const Page& page : _pages) {
        for (const Strip& strip : page.strips) count += strip.pixelCount;
    }
    return count;
}

PageRegion Atlas::GetRegion(const Place& place) const {
    const Vec2 min(place.area.x, place.area.y);
    return {place.page, min / float(GetPageSize()), (min + Vec2(place.area.width, place.area.height)) / float(GetPageSize())};
}

Atlas::Place Atlas::GetPlace(const PageRegion& region) const {
    const Vec2 min = region.min * float(GetPageSize());
    const Vec2 size = region.max * float(GetPageSize()) - min;
    // The subtraction keeps rounding errors from adding a pixel: 64.004 still gives 64, while a
    // region that ends within a pixel, at 63.5, gets the whole 64.
    return {region.page, {int(std::lround(min.x)), int(std::lround(min.y)), int(std::ceil(size.x - 0.01f)), int(std::ceil(size.y - 0.01f))}};
}

std::vector<PixelArea> Atlas::TakeChanges(size_t page) { return std::exchange(_pages[page].changes, {}); }

void Atlas::DropChanges() {
    for (Page& page : _pages) page.changes.clear();
}

bool Atlas::HasChanges() const {
    return std::any_of(_pages.begin(), _pages.end(), [](const Page& page) { return !page.changes.empty(); });
}
