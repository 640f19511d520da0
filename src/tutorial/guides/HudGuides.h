#pragma once

#include "tutorial/guides/TutorialGuide.h"

// What is done on the screen over the battle.

class SkillCastTutorialGuide final : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;
    void Start() override;
    /// One tap on an empty preset takes all skills away: shows their bar, and tells the tab that brings them back. None while
    /// any is worn.
    static const RectTransform* LeadBackToSkills();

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
