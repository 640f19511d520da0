#include "tests/support/EngineTest.h"

#include <unistd.h>

#include <fstream>

EngineTest::EngineTest() {
    const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
    _folder = std::filesystem::temp_directory_path() / ("barrowlight-" + std::to_string(getpid()) + "-" + test->name());
    std::filesystem::create_directories(_folder);
}

EngineTest::~EngineTest() {
    std::filesystem::remove_all(_folder);
    SharedStateBase::ResetAll();
}

void EngineTest::WriteContent(std::string_view path, std::string_view text) {
    const std::filesystem::path file = _folder / path;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file, std::ios::binary) << text;
}

void EngineTest::OpenContent() { engine.GetAssets().Open(_folder); }
