/*
 * Checks the engine's dealings with the system around it: which links it opens, how it claims a
 * data folder, and that it waits for unsaved work before it ends.
 */
#include "engine/core/TaskQueue.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/platform/FolderLock.h"
#include "tests/support/EngineTest.h"

#include <cstdlib>
#include <map>
#include <thread>

class DeviceTest : public EngineTest {};

TEST_F(DeviceTest, OpensOnlyLinksThatLeadOutOfTheMachineSafely) {
    const Log::Capture log;
    for (const char* link : {"https://example.org/a?b=c&d", "HTTP://example.org", "mailto:help@example.org", "market:details?id=a"}) {
        EXPECT_TRUE(Device::OpenLink(link)) << link;
    }
    // A scheme alone isn't enough, paths and options aren't links, and a leading blank isn't
    // trimmed away.
    for (const char* link : {"", "https://", "file:///etc/passwd", "/bin/sh", "javascript:alert(1)", "--help", " https://example.org"}) {
        EXPECT_FALSE(Device::OpenLink(link)) << link;
    }
}

TEST_F(DeviceTest, AFolderBelongsToOneProgram) {
    const std::filesystem::path folder = GetFolder() / "new" / "data";
    {
        const FolderLock lock(folder);
        // The second lock is refused even within the same program. It is free again once the first
        // goes out of scope.
        EXPECT_THROW(FolderLock{folder}, std::runtime_error);
        const FolderLock other(GetFolder() / "other");
    }
    EXPECT_NO_THROW(FolderLock{folder});
}

TEST_F(DeviceTest, NobodyBeginsAnewWhileHisHomeIsAway) {
    // What is set in one test would be there in the next.
    std::map<std::string, std::string> former;
    for (const char* name : {"HOME", "XDG_DATA_HOME"}) {
        if (const char* value = std::getenv(name)) former[name] = value;
        // A device is no folder, so nothing can be created below it.
        setenv(name, "/dev/null/home", 1);
    }
    EXPECT_THROW(Device::GetUsualDataFolder(), std::runtime_error);
    // Names that weren't set before are missing from the map and must be unset, not set to an
    // empty text.
    for (const char* name : {"HOME", "XDG_DATA_HOME"}) former.contains(name) ? setenv(name, former[name].c_str(), 1) : unsetenv(name);
}

TEST_F(DeviceTest, AGameThatEndsSendsWhatIsUnsaved) {
    std::vector<std::string> order;
    std::thread sending;
    const Subscription input = engine.GetInput().GetEvent().Add([&](InputEvent& event) {
        if (event.kind != EInput::FocusLost) return;
        order.push_back("focus lost");
        // The capture is made on the calling thread, so the work is already pending when the
        // handler returns. The thread writes its line before it lets go of it, so "end" can't come
        // first.
        sending = std::thread([&order, pending = std::make_unique<PendingWork>()]() mutable {
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            order.push_back("sent");
            pending.reset();
        });
    });
    const Subscription quit = engine.GetQuitEvent().Add([&] { order.push_back("end"); });
    engine.RunLastFrame();
    sending.join();
    EXPECT_EQ(order, (std::vector<std::string>{"focus lost", "sent", "end"}));
}
