#include "engine/ui/Layout.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

template <class Call>
static void ForLayouts(const SceneObject& object, Call call) {
    for (const auto& component : object.GetComponents()) {
        ILayout* layout = component->IsRunning() ? ComponentCast<ILayout>(component.get()) : nullptr;
        if (!layout) continue;
        try {
            call(*layout);
        } catch (...) {
            Log::CaughtError("Layout");
        }
    }
}

float Layout::GetWantedWidth(const RectTransform& rect) {
    float width = rect.GetSize().x;
    ForLayouts(rect.GetObject(), [&](ILayout& layout) { width = layout.GetFittingWidth().value_or(width); });
    return width;
}

float Layout::GetWantedHeight(const RectTransform& rect, float width) {
    // A list may have a layout beside its rows; there has to be room for both.
    std::optional<float> height;
    ForLayouts(rect.GetObject(), [&](ILayout& layout) {
        if (const std::optional<float> wanted = layout.GetFittingHeight(width)) height = std::max(height.value_or(0.0f), *wanted);
    });
    return height.value_or(rect.GetSize().y);
}

static void Arrange(SceneObject& object, bool isInGroup) {
    // What is hidden keeps its marks until it is shown.
    if (!object.HasChanged() || !object.IsActive()) return;
    RectTransform* rect = object.GetComponent<RectTransform>();
    if (!rect) RectTransform::SettleBelow(object);
    if (rect && (!isInGroup || rect->IsFree())) {
        const float width = Layout::GetWantedWidth(*rect);
        const Vec2 size(width, Layout::GetWantedHeight(*rect, width));
        if (size != rect->GetSize()) rect->SetSize(size);
    }
    bool isGroup = false;
    ForLayouts(object, [&](ILayout& layout) {
        layout.Arrange();
        isGroup |= layout.IsGroup();
    });
    for (size_t i = 0; i < object.GetChildCount(); ++i) Arrange(*object.GetChild(i), isGroup);
    const auto isLeft = [](const auto& child) { return child->IsActive() && child->HasChanged(); };
    const bool isLeftBelow = std::any_of(object.GetChildren().begin(), object.GetChildren().end(), isLeft);
    object.ClearChanged();
    // What something below has moved last is looked at once more.
    if (isLeftBelow) object.MarkChanged();
    ForLayouts(object, [](ILayout& layout) { layout.OnArranged(); });
}

void Layout::Arrange(SceneObject& object) {
    // A layout may move what was done already, such as a list that has become shorter. That settles at once; one that
    // never does waits for the next frame.
    for (int round = 0; round < 4 && object.HasChanged(); ++round) ::Arrange(object, false);
}
