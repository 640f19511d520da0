#include "content/ITutorial.h"

static SharedState<ITutorial*> current;

ITutorial::~ITutorial() {
    if (*current == this) *current = nullptr;
}

ITutorial* ITutorial::Get() { return *current; }
void ITutorial::Use(ITutorial* tutorial) { *current = tutorial; }
