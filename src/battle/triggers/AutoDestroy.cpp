/*
 * Reads a duration and looks up the entity beside it on creation.
 */
#include "battle/triggers/AutoDestroy.h"

#include "framework/entities/WorldEntity.h"

void AutoDestroy::Fields(FieldVisitor& fields) { fields("duration", _duration); }

void AutoDestroy::OnCreate() { _go = GetObject().GetComponent<WorldEntity>(); }
