/*
 * Gives each test content files of its own and resets the shared state after it, so that nothing
 * is carried into the next test.
 */
#include "tests/support/EngineTest.h"

#include <fstream>

EngineTest::~EngineTest() { SharedStateBase::ResetAll(); }

void EngineTest::WriteContent(std::string_view path, std::string_view text) {
    const std::filesystem::path file = GetFolder() / path;
    std::filesystem::create_directories(file.parent_path());
    // The temporary stream closes at the end of the statement, so the text is on disk before
    // OpenContent looks for it.
    std::ofstream(file, std::ios::binary) << text;
}

void EngineTest::OpenContent() { engine.GetAssets().Open(GetFolder()); }
