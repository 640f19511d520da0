#pragma once

#include "engine/core/Async.h"
#include "framework/SceneController.h"
#include "framework/Singleton.h"
#include "framework/ui/UITextArgs.h"

#include <optional>

class EntryLoader;

/// In the level that the program starts in: begins the start-up, cancels it when the program shall end, and
/// lets the game begin when the title has been left.
class EntrySceneController final : public Singleton<EntrySceneController, SceneController> {
public:
    const EntryLoader& GetLoader() const { return *_loader; }
    /// The next title doesn't begin the start-up. It tells this, and then the program ends.
    static void Refuse(UITextArgs reason);

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    const EntryLoader* _loader = nullptr;
    std::optional<CancelSource> _loadingCts;
    Subscriptions _whileEnabled;
};
