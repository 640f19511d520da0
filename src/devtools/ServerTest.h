#pragma once

#include "devtools/ITest.h"
#include "engine/scene/Component.h"

/// Below a TestManager, behind the ClientTest: the place for what is to be tried out with the server.
class ServerTest final : public Component, public ITest {
public:
    void StartTest() override {}
};
