#pragma once

#include "tutorial/guides/TutorialGuide.h"

#include <functional>
#include <string_view>

class GrowthLine;

/// Base of those that lead into a home menu: 0 it is closed, 1 another page, 2 another part of the page; then their own.
class MenuTutorialGuide : public TutorialGuide {
public:
    using TutorialGuide::TutorialGuide;

protected:
    Next FindNext() override;
    /// The way to this tab, by the names of the data, and further from there.
    Next FindNextOn(std::string_view menu, std::string_view tab);
    /// The page is there.
    virtual Next FindNextThere(const UIPopup& menu) = 0;
    void BringIntoView(const SceneObject& row);
    /// The button that buys a level of what is meant, on the page that the player sees.
    Next FindLevelUp(const UIPopup& menu, const std::function<bool(const GrowthLine&)>& isMeant);

private:
    double _seen = 0.0;
};

/// Those of a unit that grows.
class GrowthTutorialGuide : public MenuTutorialGuide {
public:
    using MenuTutorialGuide::MenuTutorialGuide;

protected:
    virtual bool IsMeant(const GrowthLine& line) const = 0;

private:
    Next FindNextThere(const UIPopup& menu) override {
        return FindLevelUp(menu, [this](const GrowthLine& line) { return IsMeant(line); });
    }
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
