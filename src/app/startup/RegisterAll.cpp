/*
 * Hands the one registry to the render, animation and framework registrations in turn.
 */
#include "app/startup/RegisterAll.h"

#include "engine/animation/RegisterAnimation.h"
#include "engine/render/RegisterRender.h"
#include "framework/RegisterFramework.h"

void RegisterAll(Classes& classes) {
    RegisterRender(classes);
    RegisterAnimation(classes);
    RegisterFramework(classes);
}
