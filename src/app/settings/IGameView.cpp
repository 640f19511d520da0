/*
 * Keeps the one view in use and, while there is none, hands out one that does nothing.
 */
#include "app/settings/IGameView.h"

#include "engine/core/SharedState.h"

static SharedState<IGameView*> currentView;

IGameView& IGameView::Get() {
    static IGameView nothing;
    return *currentView ? **currentView : nothing;
}

void IGameView::Use(IGameView* view) { *currentView = view; }
