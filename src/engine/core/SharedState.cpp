/*
 * Keeps the living shared values on one linked list without a lock: constructors push to its
 * front, destructors unlink, and ResetAll walks it newest first.
 */
#include "engine/core/SharedState.h"

// A plain pointer, set before any constructor runs.
static SharedStateBase* first = nullptr;

SharedStateBase::SharedStateBase() : _next(first) {
    first = this;
}

SharedStateBase::~SharedStateBase() {
    for (SharedStateBase** link = &first; *link; link = &(*link)->_next) {
        if (*link == this) {
            *link = _next;
            return;
        }
    }
}

void SharedStateBase::ResetAll() {
    for (SharedStateBase* state = first; state; state = state->_next) state->Reset();
}
