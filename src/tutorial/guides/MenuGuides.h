#pragma once

#include "tutorial/guides/TutorialGuide.h"

class GrowthLine;

/// Base of those that lead into a home menu: 0 it is closed, 1 another page, 2 another part of the page; then their own.
class MenuTutorialGuide : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;

protected:
    /// The page is there.
    virtual Next FindNextThere(const UIPopup& menu) = 0;
    void BringIntoView(const SceneObject& row);

private:
    Next FindNext() final;
    double _seen = 0.0;
};

/// Those of a unit that grows.
class GrowthTutorialGuide : public MenuTutorialGuide {
public:
    using MenuTutorialGuide::MenuTutorialGuide;

protected:
    virtual bool IsMeant(const GrowthLine& line) const = 0;

private:
    Next FindNextThere(const UIPopup& menu) override;
};

class EnhancementTutorialGuide final : public GrowthTutorialGuide {
public:
    using GrowthTutorialGuide::GrowthTutorialGuide;

private:
    bool IsMeant(const GrowthLine& line) const override;
};

class StatTutorialGuide final : public GrowthTutorialGuide {
public:
    using GrowthTutorialGuide::GrowthTutorialGuide;

private:
    bool IsMeant(const GrowthLine& line) const override;
};
