/*
 * Keeps the interface's shared parts in file-level state, so that the static functions need no
 * manager object. Screens enter and leave the list by themselves. Creating a manager replaces the
 * popup opener and hands a LiveGameUi to GameUi. The generator slots are given out by reference,
 * for reading as well as for writing.
 */
#include "ui/screens/UIManager.h"

#include "engine/ui/CanvasGroup.h"
#include "ui/popups/AlertSettings.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/LiveGameUi.h"
#include "ui/screens/UICanvasController.h"

#include <algorithm>
#include <stdexcept>

static SharedState<std::vector<UI*>> loadedUIs;
static SharedState<std::unique_ptr<UIPopupOpener>> popupOpener;
static SharedState<Ref<UIMessageGenerator>> messageGenerator;
static SharedState<Ref<UIFloatingPopupGenerator>> floatingPopupGenerator;
static SharedState<Ref<UIOverlayGenerator>> overlayGenerator;
static SharedState<Ref<UIGainGenerator>> gainGenerator;

UIManager::UIManager() = default;
UIManager::~UIManager() = default;

void UIManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("alertSettings", _alertSettings)("alertContainer", _alertContainer)("rewardPopup", _rewardPopup)("advertisement", _advertisement)("loadingSpawn", _loadingSpawn);
}

void UIManager::OnCreate() {
    Singleton::OnCreate();
    *popupOpener = std::make_unique<UIPopupOpener>();
    // The manager owns this object; GameUi is given only a plain pointer to it.
    _gameUi = std::make_unique<LiveGameUi>(*this);
    GameUi::Use(_gameUi.get());
}

// Duplicates aren't looked for: a screen added twice is listed twice, and RemoveUI takes out one
// entry at a time.
void UIManager::AddUI(UI& ui) { loadedUIs->push_back(&ui); }

void UIManager::RemoveUI(UI& ui) {
    const auto found = std::find(loadedUIs->begin(), loadedUIs->end(), &ui);
    // A screen that isn't listed is passed over. Erasing keeps the order of the others.
    if (found != loadedUIs->end()) loadedUIs->erase(found);
}

const std::vector<UI*>& UIManager::GetLoadedUIAll() { return *loadedUIs; }

void UIManager::SetInteractableEnabled(bool isEnabled) {
    for (const UI* ui : *loadedUIs) {
        for (const Ref<UICanvasController>& canvas : ui->GetCanvasAll()) {
            CanvasGroup* group = canvas ? canvas->GetCanvasGroup() : nullptr;
            // Canvases that are gone or have no group are skipped and stay as they were.
            if (!group) continue;
            group->SetUsable(isEnabled);
            group->SetSolid(isEnabled);
        }
    }
}

UIPopupOpener& UIManager::GetPopupOpener() {
    if (!HasPopupOpener()) throw std::logic_error("UIManager::GetPopupOpener :: there is none yet");
    return **popupOpener;
}

bool UIManager::HasPopupOpener() { return *popupOpener != nullptr; }

Ref<UIMessageGenerator>& UIManager::MessageGenerator() { return *messageGenerator; }
Ref<UIFloatingPopupGenerator>& UIManager::FloatingPopupGenerator() { return *floatingPopupGenerator; }
Ref<UIOverlayGenerator>& UIManager::OverlayGenerator() { return *overlayGenerator; }
Ref<UIGainGenerator>& UIManager::GainGenerator() { return *gainGenerator; }
