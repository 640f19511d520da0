/*
 * Keeps the list of enabled renderers, in which each knows its own index, and works out the look
 * from tint and material.
 */
#include "engine/render/Renderer.h"

#include "engine/core/SharedState.h"
#include "engine/render/Material.h"

static SharedState<std::vector<Renderer*>> running;
static SharedState<uint32_t> nextTurn;

void Renderer::Fields(FieldVisitor& fields) { fields("tint", _tint)("material", _material)("sortingOrder", _sortingOrder); }

void Renderer::OnEnable() {
    _turn = (*nextTurn)++;
    _place = running->size();
    running->push_back(this);
}

void Renderer::OnDisable() {
    // Its place may be gone: between tests, before the last objects are.
    if (_place >= running->size() || (*running)[_place] != this) return;
    // The last one fills the gap, so nothing has to be searched or shifted, but the order changes.
    // Its index must change with it.
    running->back()->_place = _place;
    (*running)[_place] = running->back();
    running->pop_back();
}

const std::vector<Renderer*>& Renderer::GetRunning() { return *running; }

PictureLook Renderer::GetLook() const { return _material ? _material->GetLook(_tint) : PictureLook{_tint}; }
