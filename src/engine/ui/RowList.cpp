/*
 * Shows a long list with few row objects. Each late update works out from the list's place in its
 * parent which indices are in view, makes rows where there are too few, and gives each index to a
 * row. SetRows and Refresh only mark the rows stale; the next late update fills them again.
 */
#include "engine/ui/RowList.h"

#include "engine/assets/Prefab.h"
#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <string>

void RowList::Fields(FieldVisitor& fields) { fields("row", _row)("spacing", _spacing)("padding", _padding); }

void RowList::SetRows(int count, ShowRow show) {
    _count = std::max(count, 0);
    _show = std::move(show);
    GetObject().MarkChanged();
    Refresh();
}

void RowList::Refresh() {
    for (Row& row : _rows) row.index = Stale;
}

float RowList::GetStep() const {
    const RectTransform* rect = _row ? _row->GetRoot().GetComponent<RectTransform>() : nullptr;
    // At least 1, since OnLateUpdate divides by it.
    return std::max((rect ? rect->GetSize().y : 0.0f) + _spacing, 1.0f);
}

// Three rows of 100 with spacing 12 and no padding: 3 * 112 - 12 = 324, as no gap follows the last
// row.
std::optional<float> RowList::GetFittingHeight(float) { return float(_count) * GetStep() - (_count > 0 ? _spacing : 0.0f) + 2.0f * _padding; }

void RowList::OnLateUpdate() {
    const RectTransform* view = RectTransform::Of(GetObject()).GetParent();
    if (!view || !_row) return;
    const RectTransform& own = RectTransform::Of(GetObject());
    const float step = GetStep();
    // How far the list's upper edge stands above that of the view.
    const float above = GetTransform().GetLocalPosition().y + own.GetRect().GetMax().y - view->GetRect().GetMax().y;
    // One more than fits, as a row may be cut off at both edges: a view of 500 with step 112 gives
    // 5 + 1.
    const int needed = std::min(int(std::ceil(view->GetSize().y / step)) + 1, _count);
    const int first = std::clamp(int((above - _padding) / step), 0, std::max(_count - needed, 0));

    while (int(_rows.size()) < needed) {
        _rows.push_back({&Instantiate(*_row, &GetObject()), Stale});
        // Each index belongs to another row now.
        Refresh();
    }
    for (int index = first; index < first + needed; ++index) PlaceRow(_rows[size_t(index) % _rows.size()], index);
    // Also catches rows that are still stale, whose index lies below any first.
    for (Row& other : _rows) {
        if (other.index < first || other.index >= first + needed) PlaceRow(other, Hidden);
    }
}

void RowList::PlaceRow(Row& row, int index) {
    if (row.index == index || !row.object) return;
    row.index = index;
    row.object->SetActive(index != Hidden);
    if (index == Hidden) return;
    row.object->SetName(std::to_string(index));
    const float top = -GetRowTop(index);
    RectTransform& rect = RectTransform::Of(*row.object);
    rect.SetAnchors({0.0f, 1.0f}, {1.0f, 1.0f});
    // Offsets count down from the upper edge: index 2 with step 112 and spacing 12 reaches from
    // -224 to -324.
    rect.SetOffsets({0.0f, top - GetStep() + _spacing}, {0.0f, top});
    // The list may have a layout for what an author puts there.
    rect.SetFree(true);
    // Held here, since it may give the list other rows.
    if (const ShowRow show = _show) show(*row.object, index);
}
