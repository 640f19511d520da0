/*
 * Keeps two tallies of kills and running time, one that lasts and one for the current stage, and
 * shows both as kills per minute. Game events start and stop the clock, and each update advances
 * it.
 */
#include "devtools/StageSimulator.h"

#include "battle/game/Game.h"
#include "engine/core/Time.h"
#include "stages/waves/Wave.h"
#include "ui/texts/UITextController.h"

#include <fmt/format.h>

void StageSimulator::Fields(FieldVisitor& fields) { fields("shownTxt", _shownTxt); }

void StageSimulator::OnEnable() {
    _whileEnabled += Game::OnRunEvent->Add([this] { _isSimulating = true; });
    _whileEnabled += Game::OnUnloadedEvent->Add([this] {
        // _total is left alone, so it goes on through later stages.
        _currentStage = {};
        _isSimulating = false;
    });
    _whileEnabled += Wave::OnUnitDespawnedEvent->Add([this](WorldEnemy&) {
        ++_total.totalKills;
        ++_currentStage.totalKills;
    });
}

void StageSimulator::OnUpdate() {
    if (!_isSimulating) return;
    _total.elapsedSecond += Time::Delta();
    _currentStage.elapsedSecond += Time::Delta();
    // 60 kills in 30 seconds show as 120.
    if (_shownTxt) _shownTxt->SetText(fmt::format("{:.0f} kills/min ({:.0f} in all)", _currentStage.GetKillsPerMinute(), _total.GetKillsPerMinute()), false);
}
