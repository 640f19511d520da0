#include "engine/ui/Layout.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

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
    float height = rect.GetSize().y;
    ForLayouts(rect.GetObject(), [&](ILayout& layout) { height = layout.GetFittingHeight(width).value_or(height); });
    return height;
}

static void Arrange(SceneObject& object, bool isInGroup) {
    // What is hidden keeps its marks until it is shown.
    if (!object.HasChanged() || !object.IsActive()) return;
    RectTransform* rect = object.GetComponent<RectTransform>();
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
    object.ClearChanged();
    ForLayouts(object, [](ILayout& layout) { layout.OnArranged(); });
}

void Layout::Arrange(SceneObject& object) {
    // A layout may move what was done already, such as a list that has become shorter. That settles at once; one that
    // never does waits for the next frame.
    for (int round = 0; round < 4 && object.HasChanged(); ++round) ::Arrange(object, false);
}
