#include "engine/platform/Device.h"
#include "server/Dump.h"
#include "server/Server.h"
#include "server/ServerArguments.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <iostream>

static void Run(ServerSettings settings) {
    // Taken by the loop below, not by the server's thread.
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGINT);
    sigaddset(&signals, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);

    Device::SetIdentity({.name = "Barrowlight-server"});
    if (settings.dataFolder.empty()) settings.dataFolder = Device::GetUsualDataFolder();
    Server server(std::move(settings));
    std::printf("%d\n", server.GetPort());
    std::fflush(stdout);

    auto last = std::chrono::steady_clock::now();
    static constexpr timespec step{0, 50'000'000};
    while (sigtimedwait(&signals, nullptr, &step) < 0) {
        const auto now = std::chrono::steady_clock::now();
        server.Advance(std::chrono::duration<double>(now - last).count());
        last = now;
    }
}

int main(int count, char** arguments) {
    const std::vector<std::string> options(arguments + 1, arguments + count);
    if (std::find(options.begin(), options.end(), "--help") != options.end()) {
        std::fputs(GetServerHelp(), stdout);
        return 0;
    }
    if (options.size() == 2 && options[0] == "dump") return Dump(options[1], std::cout, std::cerr);
    try {
        Run(ParseServerArguments(options));
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "barrowlight-server: %s\n", error.what());
        return 2;
    }
}
