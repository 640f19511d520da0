#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "records/protocol/RankRecords.h"
#include "ui/loading/UILoadingPanel.h"

#include <optional>

class CanvasGroup;
class TitleRankerController;
class UIButtonController;
class UITextController;
enum class ELoadState : int32_t;

/// The title. Its bar follows the start of the program; then the best players show themselves, and the whole picture is a
/// button that waits for the player.
class UITitleLoadingPanel final : public UILoadingPanel {
public:
    /// The player wants to play, and nothing of the title can be seen: the game may begin.
    static SharedState<Event<>> OnStartEvent;
    /// Gives the best players as they were last known, or none. Whoever keeps the rankings sets it.
    static SharedState<std::function<std::optional<Models::Rankers>()>> RetrieveRankers;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void HandleLoadStateChanged(ELoadState state);
    void OnLoadingCompleted() override;
    Routine ShowStartButtonRoutine(float delay);
    void HandleStartBtnClicked();
    void StartGame();

    /// Seconds in which the best players can be looked at.
    float _startBtnShowDelay = 2.0f;
    Ref<UIButtonController> _startBtn;
    /// What blinks of the button. The button itself can be pressed all the time.
    Ref<CanvasGroup> _startBtnCg;
    float _startBtnFadeDuration = 0.9f;
    Ref<UITextController> _versionTxt;
    Ref<TitleRankerController> _rankerController;

    std::optional<Models::Rankers> _rankers;
    bool _isStarted = false;
    Subscriptions _whileEnabled;
};
