#pragma once

#include "tutorial/guides/TutorialGuide.h"

// What is done on the screen over the battle.

class SkillCastTutorialGuide final : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;
    void Start() override;
    /// One tap on an empty preset takes all skills away: the tab that brings them back; none while any is worn.
    static const RectTransform* FindSkillsTakenAway();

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
