#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/Singleton.h"

#include <string>

/// What a level says about a test with players: how far they shall come, and where they are asked about it.
class BetaTestManager final : public Singleton<BetaTestManager> {
public:
    void Fields(FieldVisitor& fields) override {
        Singleton::Fields(fields);
        fields("popupSpawn", _popupSpawn)("goalStep", _goalStep)("surveyUrl", _surveyUrl);
    }

private:
    EntitySpawn _popupSpawn;
    int32_t _goalStep = 0;
    std::string _surveyUrl;
};
