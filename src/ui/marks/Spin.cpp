/*
 * Turns by speed times real frame time, so the pace doesn't hang on the frame rate.
 */
#include "ui/marks/Spin.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

void Spin::Fields(FieldVisitor& fields) { fields("degreesPerSecond", _degreesPerSecond); }

void Spin::OnUpdate() { GetTransform().SetLocalRotation(GetTransform().GetLocalRotation() * FromDegrees2D(_degreesPerSecond * Time::RealDelta())); }
