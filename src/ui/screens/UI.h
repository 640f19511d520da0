#pragma once

#include "app/IPowerSaveListener.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <vector>

class UICanvasController;

/// Base of the screens: what stands over the battle, the loading screen, the tutorial. Each is the root of a level of
/// its own, and the UIManager knows it as long as that is loaded.
class UI : public Component, public IPowerSaveListener {
public:
    virtual void Activate() { SetEnabled(true); }
    virtual void Deactivate() { SetEnabled(false); }
    /// The back key, with no popup open: whether there was something here to leave.
    virtual bool GoBack() { return false; }

    /// The first with this tag, or none.
    UICanvasController* GetCanvasByTag(std::string_view tag) const;
    /// All below it, in the order of the tree.
    const std::vector<Ref<UICanvasController>>& GetCanvasAll() const { return _canvases; }

    void OnCreate() override;
    void OnDestroy() override;

private:
    std::vector<Ref<UICanvasController>> _canvases;
};
