/*
 * Changes the player's tutorial progress in two places at once: in the local record, from which
 * the next state is written, and as a replica under the path id of the same field.
 */
#include "tutorial/TutorialProgress.h"

#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "tutorial/TutorialSceneController.h"

bool TutorialProgress::IsLoaded() const { return TutorialSceneController::IsLoaded(); }

void TutorialProgress::SetStep(int32_t step) {
    _data.currentStep = step;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Tutorials_CurrentStep_Id, IntFieldValue(step));
}

void TutorialProgress::SetClear(bool isCompleted) {
    _data.isCompleted = isCompleted;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Tutorials_IsCompleted_Id, BoolFieldValue(isCompleted));
}
