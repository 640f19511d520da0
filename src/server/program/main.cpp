#include "engine/core/BackgroundWriter.h"
#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "server/Dump.h"
#include "server/Server.h"
#include "server/ServerArguments.h"

#include <fcntl.h>
#include <poll.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <iostream>

/// The lines that somebody types while the server runs.
class Commands {
public:
    void Execute(Server& server) {
        // Whoever reads slowly gets all answers: more commands are taken once he has had the last ones.
        if (_answers.CountWaitingBytes() > 0) return;
        pollfd input{STDIN_FILENO, POLLIN, 0};
        // A program in the background of a terminal would be stopped by reading from it.
        const bool isInBackground = isatty(STDIN_FILENO) && tcgetpgrp(STDIN_FILENO) != getpgrp();
        if (_isEnded || isInBackground || poll(&input, 1, 0) <= 0) return;
        std::array<char, 1024> bytes;
        const ssize_t count = read(STDIN_FILENO, bytes.data(), bytes.size());
        _isEnded = count <= 0;
        if (_isEnded) return;
        _text.append(bytes.data(), static_cast<size_t>(count));
        for (size_t end; (end = _text.find('\n')) != std::string::npos; _text.erase(0, end + 1)) {
            if (end > 0) server.Execute(_text.substr(0, end), [this](const std::string& answer) { _answers.Write(answer + '\n'); });
        }
    }

private:
    std::string _text;
    BackgroundWriter _answers{STDOUT_FILENO};
    bool _isEnded = false;
};

static void Run(ServerSettings settings) {
    // Taken by the loop below, not by the server's thread.
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGINT);
    sigaddset(&signals, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
    // Whoever read the log may be gone before the players are.
    std::signal(SIGPIPE, SIG_IGN);

    Log::SetMostPerMinute(300);
    Device::SetIdentity({.name = "Barrowlight-server"});
    if (settings.dataFolder.empty()) settings.dataFolder = Device::GetUsualDataFolder();
    // Outlives the server, which answers from a thread of its own.
    Commands commands;
    Server server(std::move(settings));
    std::printf("%d\n", server.GetPort());
    std::fflush(stdout);

    auto last = std::chrono::steady_clock::now();
    static constexpr timespec step{0, 50'000'000};
    while (sigtimedwait(&signals, nullptr, &step) < 0) {
        const auto now = std::chrono::steady_clock::now();
        server.Advance(std::chrono::duration<double>(now - last).count());
        last = now;
        commands.Execute(server);
    }
}

/// The next file that is opened takes the number of a stream that whoever started the program has closed, and would get the log.
static void OpenMissingStreams() {
    for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) {
        if (fcntl(stream, F_GETFD) < 0) open("/dev/null", O_RDWR);
    }
}

int main(int count, char** arguments) {
    OpenMissingStreams();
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
