#include "app/startup/RegisterAll.h"

#include "engine/render/RegisterRender.h"

void RegisterAll(Classes& classes) {
    RegisterRender(classes);
}
