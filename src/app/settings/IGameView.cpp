#include "app/settings/IGameView.h"

#include "engine/core/SharedState.h"

static SharedState<IGameView*> current;

IGameView& IGameView::Get() {
    static IGameView nothing;
    return *current ? **current : nothing;
}

void IGameView::Use(IGameView* view) { *current = view; }
