#pragma once

class ContentSettings;

/// The rules of one feature beside the battle, such as the quests. There is one object of each kind for the whole run;
/// what a player has reached in it stands in his ContentProgresses. Registered with the ObjectFactory as an IContent.
class IContent {
public:
    virtual ~IContent() = default;

    /// Once, right after it was made.
    virtual void Initialize(const ContentSettings& settings) = 0;
    /// Once all contents are there; before the player's state is loaded.
    virtual void Activate() {}
};
