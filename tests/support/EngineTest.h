#pragma once

#include "engine/assets/Assets.h"
#include "engine/core/SharedState.h"
#include "engine/Engine.h"
#include "engine/platform/TemporaryFolder.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <string_view>

/// An empty engine on a virtual clock, and a content folder of its own.
class EngineTest : public testing::Test {
protected:
    ~EngineTest() override;

    /// Writes a content file; OpenContent then indexes all that were written.
    void WriteContent(std::string_view path, std::string_view text);
    void OpenContent();
    const std::filesystem::path& GetFolder() const { return _folder.GetPath(); }

    Engine engine{Clock::EKind::Virtual};

private:
    TemporaryFolder _folder;
};
