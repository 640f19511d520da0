/*
 * Gives the children of a group their places: one after the other, in rows that break, or in a
 * grid of equal cells. Layout asks for a fitting width, then for the height at that width, and
 * calls Arrange once the rectangle has its size. CollectItems picks the children that take part,
 * and SetArea places them, counted from the upper left padding. GetItemWidth and GetCells serve
 * both measuring and placing, so that the two agree. Setters mark the object as changed, because
 * Layout passes over unmarked ones.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <optional>

void LayoutGroup::Padding::Fields(FieldVisitor& fields) {
    // The short form is only read, and before the four sides, so that a single side can differ:
    // padding 10 with paddingLeft 20 gives 20 on the left and 10 elsewhere. What is written are
    // the four sides.
    if (fields.IsReading()) {
        std::optional<float> all;
        fields("padding", all);
        if (all) left = right = top = bottom = *all;
    }
    fields("paddingLeft", left)("paddingRight", right)("paddingTop", top)("paddingBottom", bottom);
}

void LayoutGroup::SetPadding(const Padding& padding) {
    _padding = padding;
    GetObject().MarkChanged();
}

void LayoutGroup::SetSpacing(float spacing) {
    _spacing = spacing;
    GetObject().MarkChanged();
}

void LayoutGroup::Fields(FieldVisitor& fields) {
    _padding.Fields(fields);
    fields("spacing", _spacing)("align", _align)("verticalAlign", _verticalAlign)("fitsWidth", _fitsWidth)("fitsHeight", _fitsHeight);
}

// Hidden children leave no gap, and free ones size themselves. The list is refilled by each call,
// so the reference holds only until the next one on this group; an item that is a group itself
// fills its own list.
const std::vector<RectTransform*>& LayoutGroup::CollectItems() {
    _items.clear();
    for (const auto& child : GetObject().GetChildren()) {
        RectTransform* item = child->IsActive() ? child->GetComponent<RectTransform>() : nullptr;
        if (item && !item->IsFree()) _items.push_back(item);
    }
    return _items;
}

// The share of free room that goes before the content: 0, 0.5 or 1 for the alignments 0, 1 and 2.
Vec2 LayoutGroup::GetShareBefore() const { return Vec2(float(_align), float(_verticalAlign)) * 0.5f; }

// ---- one after the other

void LinearLayout::Fields(FieldVisitor& fields) {
    LayoutGroup::Fields(fields);
    fields("fillsWidth", _fillsWidth)("fillsHeight", _fillsHeight);
}

// Needs a count of at least 1. _along is the axis, 0 for x and 1 for y. Three items that fill a
// row of 320 with a spacing of 10 get (320 - 20) / 3 = 100 each; in a column each gets the full
// width.
float LinearLayout::GetItemWidth(const RectTransform& item, float room, size_t count) const {
    if (!_fillsWidth) return Layout::GetWantedWidth(item);
    return _along == 0 ? (room - _spacing * float(count - 1)) / float(count) : room;
}

void LinearLayout::Arrange() {
    const std::vector<RectTransform*>& items = CollectItems();
    // Without items the count less one would wrap around to a huge number.
    if (items.empty()) return;
    const Vec2 room = RectTransform::Of(GetObject()).GetSize() - _padding.GetSize();
    const float gaps = _spacing * float(items.size() - 1);
    // The width comes first, because the height of wrapped text depends on it.
    const auto getSize = [&](const RectTransform& item) {
        const float width = GetItemWidth(item, room.x, items.size());
        if (!_fillsHeight) return Vec2(width, Layout::GetWantedHeight(item, width));
        return Vec2(width, _along == 1 ? (room.y - gaps) / float(items.size()) : room.y);
    };

    float length = gaps;
    for (const RectTransform* item : items) length += getSize(*item)[_along];
    const Vec2 shareBefore = GetShareBefore();
    Vec2 corner(_padding.left, _padding.top);
    // Items 320 long in a room of 500 leave 180, so centred ones begin 90 after the padding. If
    // they are too long they begin at the padding and run over the far end.
    corner[_along] += std::max(room[_along] - length, 0.0f) * shareBefore[_along];
    const int across = 1 - _along;
    for (RectTransform* item : items) {
        const Vec2 size = getSize(*item);
        Vec2 place = corner;
        // Not held at zero: a centred item that is too wide sticks out equally on both sides.
        place[across] += (room[across] - size[across]) * shareBefore[across];
        item->SetArea(place, size);
        corner[_along] += size[_along] + _spacing;
    }
}

std::optional<float> LinearLayout::GetFittingWidth() {
    if (!_fitsWidth) return {};
    const std::vector<RectTransform*>& items = CollectItems();
    float width = 0.0f;
    for (const RectTransform* item : items) {
        const float itemWidth = Layout::GetWantedWidth(*item);
        // Lengths add up along the axis, while across it the largest counts. Items 100 and 140
        // wide with a spacing of 10 need 250 in a row but 140 in a column, padding aside.
        width = _along == 0 ? width + itemWidth : std::max(width, itemWidth);
    }
    if (_along == 0 && !items.empty()) width += _spacing * float(items.size() - 1);
    return width + _padding.GetSize().x;
}

std::optional<float> LinearLayout::GetFittingHeight(float width) {
    if (!_fitsHeight) return {};
    const std::vector<RectTransform*>& items = CollectItems();
    // Uses the width asked about, not that of the rectangle, which may not have been set yet.
    const float room = width - _padding.GetSize().x;
    float height = 0.0f;
    for (const RectTransform* item : items) {
        const float itemHeight = Layout::GetWantedHeight(*item, GetItemWidth(*item, room, items.size()));
        height = _along == 1 ? height + itemHeight : std::max(height, itemHeight);
    }
    if (_along == 1 && !items.empty()) height += _spacing * float(items.size() - 1);
    return height + _padding.GetSize().y;
}

// ---- row after row

void FlowLayout::Arrange() {
    const std::vector<RectTransform*>& items = CollectItems();
    const float room = RectTransform::Of(GetObject()).GetSize().x - _padding.GetSize().x;
    float top = _padding.top;
    for (size_t first = 0, next = 0; first < items.size(); first = next) {
        // Starts one spacing below zero, so that the first item brings no gap with it.
        float width = -_spacing;
        while (next < items.size()) {
            width += _spacing + Layout::GetWantedWidth(*items[next]);
            // An item wider than the room still gets a row of its own; otherwise next would stand
            // still and the loop would not end. In a room of 300, items of 120 with a spacing of
            // 10 reach 120, 250 and 380, so the third begins a new row.
            if (next > first && width > room) break;
            ++next;
        }
        top += ArrangeRow(std::span(items).subspan(first, next - first), top, room) + _spacing;
    }
}

// Needs at least one item. All stand at the row's upper edge, and the height of the highest tells
// where the next row begins.
float FlowLayout::ArrangeRow(std::span<RectTransform* const> items, float top, float room) const {
    float width = _spacing * float(items.size() - 1);
    for (const RectTransform* item : items) width += Layout::GetWantedWidth(*item);
    float left = _padding.left + std::max(room - width, 0.0f) * GetShareBefore().x;
    float highest = 0.0f;
    for (RectTransform* item : items) {
        const float itemWidth = Layout::GetWantedWidth(*item);
        const float height = Layout::GetWantedHeight(*item, itemWidth);
        item->SetArea({left, top}, {itemWidth, height});
        left += itemWidth + _spacing;
        highest = std::max(highest, height);
    }
    return highest;
}

// ---- cells

void GridLayout::Fields(FieldVisitor& fields) {
    LayoutGroup::Fields(fields);
    fields("columns", _columns)("cell", _cell)("fillsView", _fillsView);
}

void GridLayout::SetCells(int32_t columns, Vec2 cell) {
    _columns = columns;
    _cell = cell;
    GetObject().MarkChanged();
}

GridLayout::Cells GridLayout::GetCells(float width, const std::vector<RectTransform*>& items) const {
    const float room = width - _padding.GetSize().x;
    // As many as fit, at least one: with a room of 320, cells of 100 and a spacing of 10, that is
    // 330 / 110 = 3. The extra spacing makes up for the last column, which has no gap after it.
    const int columns = _columns > 0 ? _columns : std::max(int((room + _spacing) / std::max(_cell.x + _spacing, 1.0f)), 1);
    const float cellWidth = _cell.x > 0.0f ? _cell.x : (room - _spacing * float(columns - 1)) / float(columns);
    float cellHeight = _cell.y;
    if (cellHeight <= 0.0f) {
        // Cells are all alike, so the tallest item sets their height.
        for (const RectTransform* item : items) cellHeight = std::max(cellHeight, Layout::GetWantedHeight(*item, cellWidth));
    }
    const RectTransform* view = _fillsView ? RectTransform::Of(GetObject()).GetParent() : nullptr;
    if (view) {
        const float height = view->GetSize().y - _padding.GetSize().y + _spacing;
        // Cells grow until whole rows fill the view: at a height of 710, cells of 100 and a
        // spacing of 10, 720 / 110 gives 6 rows, and 720 / 6 - 10 = 110. They don't shrink, even
        // if the view is lower than one cell.
        cellHeight = std::max(cellHeight, height / std::max(std::floor(height / (cellHeight + _spacing)), 1.0f) - _spacing);
    }
    return {columns, {cellWidth, cellHeight}};
}

void GridLayout::Arrange() {
    const std::vector<RectTransform*>& items = CollectItems();
    const Vec2 size = RectTransform::Of(GetObject()).GetSize();
    const Cells cells = GetCells(size.x, items);
    // Rounded up: 7 items in 3 columns need (7 + 2) / 3 = 3 rows. There is at least one column
    // unless a negative width is no matter here, as GetCells sees to it.
    const int rows = (int(items.size()) + cells.columns - 1) / cells.columns;
    const Vec2 step = cells.size + _spacing;
    // Each step includes a spacing, but none follows the last cell, so one is given back.
    const Vec2 left = size - _padding.GetSize() - step * Vec2(cells.columns, rows) + _spacing;
    const Vec2 begin = Vec2(_padding.left, _padding.top) + glm::max(left, Vec2(0.0f)) * GetShareBefore();
    for (int i = 0; i < int(items.size()); ++i) {
        const int row = i / cells.columns;
        // The last row may have some less.
        const int missing = std::max((row + 1) * cells.columns - int(items.size()), 0);
        // With 7 items in 3 columns the last row lacks 2, so a centred group moves its single item
        // 2 * 0.5 = 1 step, into the middle column.
        items[size_t(i)]->SetArea(begin + step * Vec2(float(i % cells.columns) + float(missing) * GetShareBefore().x, row), cells.size);
    }
}

std::optional<float> GridLayout::GetFittingHeight(float width) {
    if (!_fitsHeight) return {};
    const std::vector<RectTransform*>& items = CollectItems();
    const Cells cells = GetCells(width, items);
    const int rows = (int(items.size()) + cells.columns - 1) / cells.columns;
    // Three rows of 50 with a spacing of 10 take 3 * 60 - 10 = 170. Without items this would be
    // less than zero, and only the padding is left.
    return _padding.GetSize().y + std::max(float(rows) * (cells.size.y + _spacing) - _spacing, 0.0f);
}
