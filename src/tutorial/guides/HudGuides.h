#pragma once

#include "tutorial/guides/TutorialGuide.h"

// What is done on the screen over the battle.

class SkillCastTutorialGuide final : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;
    void Start() override;

private:
    Next FindNext() override;
};

class StageAutoTutorialGuide final : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;

private:
    Next FindNext() override;
};

class SkillAutoTutorialGuide final : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;

private:
    Next FindNext() override;
};
