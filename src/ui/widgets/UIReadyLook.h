#pragma once

#include "engine/ui/Button.h"

class Picture;

/// For a button that may always be tapped, and then says why not: it is quiet until there is something to get.
class UIReadyLook final : public Component {
public:
    using Needs = Button;

    void SetReady(bool isReady);

    void Fields(FieldVisitor& fields) override;

private:
    const Picture* _readyPicture = nullptr;
    const Picture* _quietPicture = nullptr;
};
