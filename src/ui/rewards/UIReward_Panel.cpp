/*
 * Spreads a list of rewards over a grid of cells and brings them up one by one. Setup hands out
 * the rewards; FlashAndUpdateUI then starts the routine that draws the filled cells with a pause
 * after each. Both stop a run that is still under way, so two never work on the same cells.
 */
#include "ui/rewards/UIReward_Panel.h"

#include "engine/assets/Prefab.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"
#include "ui/rewards/UIReward_PanelSlot.h"

void UIReward_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("slotPf", _slotPf)("slotContainer", _slotContainer)("flashDelay", _flashDelay)("audioClip", _audioClip);
}

void UIReward_Panel::OnCreate() {
    UIPanel::OnCreate();
    // Cells that the container holds already are used before Setup makes new ones.
    for (UIReward_PanelSlot* slot : _slotContainer->GetComponentsOfChildren<UIReward_PanelSlot>()) _slots.push_back(slot);
}

void UIReward_Panel::Setup(const std::vector<std::shared_ptr<const IReward>>& rewards, bool showName) {
    _flashes.Stop();
    while (_slots.size() < rewards.size()) _slots.push_back(Instantiate(*_slotPf, _slotContainer.Get()).GetComponent<UIReward_PanelSlot>());
    for (size_t i = 0; i < _slots.size(); ++i) {
        const bool isUsed = i < rewards.size();
        // With 3 rewards and 5 cells the last two get null and are switched off, which also clears
        // what they held before.
        _slots[i]->Setup(isUsed ? rewards[i] : nullptr, showName);
        _slots[i]->GetObject().SetActive(isUsed);
        _slots[i]->Hide();
    }
    // It opens as it was left otherwise.
    if (ScrollView* list = GetObject().GetComponent<ScrollView>()) list->ScrollTo(0);
    if (_audioClip) Audio::Get().Play(*_audioClip);
}

void UIReward_Panel::FlashAndUpdateUI() {
    _flashes.Stop();
    // While the panel isn't running nothing starts; OnEnable calls this again once it is shown.
    if (IsRunning()) _flashes = StartRoutine(FlashRoutine());
}

Routine UIReward_Panel::FlashRoutine() {
    for (size_t i = 0; i < _slots.size(); ++i) {
        // Skipped before the pause, so that empty cells take no time.
        if (_slots[i]->IsEmpty()) continue;
        _slots[i]->UpdateUI();
        _slots[i]->Flash();
        co_await Seconds(_flashDelay);
    }
}
