#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

/// Lies over a part of a list that stands still unless a finger holds this.
class UIScrollBlock final : public Button, public IDragHandler {
public:
    void OnCreate() override;
    void OnEnable() override;

    // A drag that went to the list itself would end the press, and with it the list's freedom to move.
    bool WantsDrag(Vec2 movement) const override { return _scroll && _scroll->WantsDrag(movement); }
    void OnDragBegin(const PointerEvent& event) override { _scroll->OnDragBegin(event); }
    void OnDrag(const PointerEvent& event) override { _scroll->OnDrag(event); }
    void OnDragEnd(const PointerEvent& event) override { _scroll->OnDragEnd(event); }

protected:
    void OnStateChanged(EState state) override;

private:
    Ref<ScrollView> _scroll;
};
