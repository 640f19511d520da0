/*
 * Declares the guides whose quests are done by a button on a page, often followed by one in a
 * popup. The base turns the two searches into states and targets; the subclasses only say which
 * object it is.
 */
#pragma once

#include "tutorial/guides/MenuGuides.h"

/// Base of those with a button on a page (2), and often another in the popup that it opens (3).
class PopupTutorialGuide : public MenuTutorialGuide {
public:
    using MenuTutorialGuide::MenuTutorialGuide;

protected:
    // May return null while there is nothing to tap. It is asked anew on each call, so the answer
    // can follow what the player does.
    virtual const SceneObject* FindOnPage(const SceneObject& menu) = 0;
    /// None: this popup isn't on the way.
    virtual const SceneObject* FindInPopup(const UIPopup& popup) const { return nullptr; }

private:
    Next FindNextThere(const UIPopup& menu) override;
    // The pointer becomes a bool: a popup is on the way exactly when a button is found in it. A
    // renamed button would therefore make HasToWait treat the popup as a stranger.
    bool IsOnWay(const UIPopup& popup) const override { return FindInPopup(popup); }
};

class ChestOpenTutorialGuide final : public PopupTutorialGuide {
public:
    using PopupTutorialGuide::PopupTutorialGuide;

private:
    const SceneObject* FindOnPage(const SceneObject& menu) override;
};

class WorldEnterTutorialGuide final : public PopupTutorialGuide {
public:
    using PopupTutorialGuide::PopupTutorialGuide;

private:
    const SceneObject* FindOnPage(const SceneObject& menu) override;
    const SceneObject* FindInPopup(const UIPopup& popup) const override;
};

class PromoAbilityTutorialGuide final : public PopupTutorialGuide {
public:
    using PopupTutorialGuide::PopupTutorialGuide;

private:
    const SceneObject* FindOnPage(const SceneObject& menu) override;
    const SceneObject* FindInPopup(const UIPopup& popup) const override;
};

class EnemyCollectionTutorialGuide final : public PopupTutorialGuide {
public:
    using PopupTutorialGuide::PopupTutorialGuide;

private:
    const SceneObject* FindOnPage(const SceneObject& menu) override;
    const SceneObject* FindInPopup(const UIPopup& popup) const override;
};
