#include "engine/render/Atlas.h"

#include "engine/core/SharedState.h"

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
    return {left, top, std::max(right - left, 0), std::max(bottom - top, 0)};
}

PixelArea PixelArea::Unite(const PixelArea& other) const {
    if (IsEmpty()) return other;
    if (other.IsEmpty()) return *this;
    const int left = std::min(x, other.x);
    const int top = std::min(y, other.y);
    const int right = std::max(x + width, other.x + other.width);
    const int bottom = std::max(y + height, other.y + other.height);
    return {left, top, right - left, bottom - top};
}

Atlas& Atlas::Get() { return *atlas; }

void Atlas::SetPageSize(int size) {
    Clear();
    *_pageSize = size;
}

void Atlas::AddPage() {
    const int size = GetPageSize();
    // One row more than drawn, since smooth sampling looks at the row below too. Memory that nobody writes to is
    // never taken from the system.
    auto* pixels = static_cast<uint32_t*>(std::calloc(size_t(size) * (size + 1) + 1, sizeof(uint32_t)));
    if (!pixels) throw std::bad_alloc();
    Page& page = _pages.emplace_back();
    page.pixels.reset(pixels);
    page.rim.push_back({0, 0, size});
}

bool Atlas::FindRoom(Page& page, int width, int height, PixelArea& area) {
    const int size = GetPageSize();
    size_t bestFirst = 0;
    int bestY = size + 1;
    for (size_t first = 0; first < page.rim.size() && page.rim[first].x + width <= size; ++first) {
        int y = 0;
        int covered = 0;
        for (size_t i = first; covered < width; ++i) {
            y = std::max(y, page.rim[i].y);
            covered += page.rim[i].width;
        }
        if (y + height <= size && y < bestY) {
            bestY = y;
            bestFirst = first;
        }
    }
    if (bestY > size) return false;
    area = {page.rim[bestFirst].x, bestY, width, height};

    // The new step takes the place of those below it.
    size_t last = bestFirst;
    int rest = width;
    while (last < page.rim.size() && page.rim[last].width <= rest) rest -= page.rim[last++].width;
    if (rest > 0) {
        page.rim[last].x += rest;
        page.rim[last].width -= rest;
    }
    page.rim.erase(page.rim.begin() + bestFirst, page.rim.begin() + last);
    page.rim.insert(page.rim.begin() + bestFirst, {area.x, area.y + height, width});
    return true;
}

Atlas::Place Atlas::Reserve(int width, int height) {
    if (std::max(width, height) > GetLargestSide()) throw std::length_error("Atlas::Reserve :: larger than a page");
    Place place;
    PixelArea area;
    while (true) {
        for (; place.page < _pages.size(); ++place.page) {
            if (!FindRoom(_pages[place.page], width + 2, height + 2, area)) continue;
            place.area = {area.x + 1, area.y + 1, width, height};
            _pixelCount += size_t(area.width) * area.height;
            return place;
        }
        AddPage();
    }
}

void Atlas::Write(const Place& place, const uint32_t* pixels) {
    const PixelArea& area = place.area;
    if (area.IsEmpty()) return;
    Page& page = _pages[place.page];
    for (int row = -1; row <= area.height; ++row) {
        const uint32_t* from = pixels + size_t(std::clamp(row, 0, area.height - 1)) * area.width;
        uint32_t* to = GetRow(page, area, row);
        std::memcpy(to, from, size_t(area.width) * sizeof(uint32_t));
        to[-1] = from[0];
        to[area.width] = from[area.width - 1];
    }
    page.changes.push_back({area.x - 1, area.y - 1, area.width + 2, area.height + 2});
}

void Atlas::Clear() {
    Renew();
    DropOld();
}

void Atlas::Renew() {
    _oldPages = std::exchange(_pages, {});
    _pixelCount = 0;
    ++*PageRegion::Age;
}

PageRegion Atlas::Move(const PageRegion& old) {
    const Place from = GetPlace(old);
    const Place to = Reserve(from.area.width, from.area.height);
    Page& page = _pages[to.page];
    for (int row = -1; row <= from.area.height; ++row) {
        std::memcpy(GetRow(page, to.area, row) - 1, GetRow(_oldPages[from.page], from.area, row) - 1, size_t(from.area.width + 2) * sizeof(uint32_t));
    }
    page.changes.push_back({to.area.x - 1, to.area.y - 1, to.area.width + 2, to.area.height + 2});
    PageRegion region = GetRegion(to);
    // Some end within a pixel.
    region.max = region.min + (old.max - old.min);
    return region;
}

PageRegion Atlas::GetRegion(const Place& place) const {
    const Vec2 min(place.area.x, place.area.y);
    return {place.page, min / float(GetPageSize()), (min + Vec2(place.area.width, place.area.height)) / float(GetPageSize())};
}

Atlas::Place Atlas::GetPlace(const PageRegion& region) const {
    const Vec2 min = region.min * float(GetPageSize());
    const Vec2 size = region.max * float(GetPageSize()) - min;
    return {region.page, {int(std::lround(min.x)), int(std::lround(min.y)), int(std::ceil(size.x - 0.01f)), int(std::ceil(size.y - 0.01f))}};
}

std::vector<PixelArea> Atlas::TakeChanges(size_t page) { return std::exchange(_pages[page].changes, {}); }

void Atlas::DropChanges() {
    for (Page& page : _pages) page.changes.clear();
}

bool Atlas::HasChanges() const {
    return std::any_of(_pages.begin(), _pages.end(), [](const Page& page) { return !page.changes.empty(); });
}
