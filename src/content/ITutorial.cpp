/*
 * Holds the current tutorial as a plain pointer, which that object clears when it is destroyed.
 */
#include "content/ITutorial.h"

static SharedState<ITutorial*> currentTutorial;

ITutorial::~ITutorial() {
    if (*currentTutorial == this) *currentTutorial = nullptr;
}

ITutorial* ITutorial::Get() { return *currentTutorial; }
void ITutorial::Use(ITutorial* tutorial) { *currentTutorial = tutorial; }
