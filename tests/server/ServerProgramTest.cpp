#include "tests/net/NetTest.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <csignal>
#include <random>

/// The client of NetTest with the server as a program of its own.
class ServerProgramTest : public NetTest {
protected:
    ~ServerProgramTest() override { Kill(); }

    /// Gives the first line that it prints, which is its port. Nobody reads the rest, nor its log.
    std::string Start(std::vector<std::string> arguments) {
        arguments.insert(arguments.begin(), {SERVER_PROGRAM, "--data", (GetFolder() / "program").string()});
        std::vector<char*> pointers;
        for (std::string& argument : arguments) pointers.push_back(argument.data());
        pointers.push_back(nullptr);

        int output[2];
        if (pipe2(output, O_CLOEXEC) != 0) throw std::runtime_error("there is no pipe");
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        for (const int stream : {STDOUT_FILENO, STDERR_FILENO}) posix_spawn_file_actions_adddup2(&actions, output[1], stream);
        const int error = posix_spawn(&_program, SERVER_PROGRAM, &actions, nullptr, pointers.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(output[1]);
        if (error != 0) throw std::runtime_error("the server can't be started");

        std::string line;
        for (char c = 0; read(output[0], &c, 1) == 1 && c != '\n';) line += c;
        close(output[0]);
        return line;
    }
    /// Gives its exit status, or the signal that ended it.
    int Kill(int signal = SIGKILL) {
        if (_program == 0) return 0;
        int status = 0;
        kill(_program, signal);
        waitpid(std::exchange(_program, 0), &status, 0);
        return WIFSIGNALED(status) ? WTERMSIG(status) : WEXITSTATUS(status);
    }

private:
    pid_t _program = 0;
};

TEST_F(ServerProgramTest, IsBackAsIfNothingHadHappened) {
    const std::string port = Start({"--port", "0"});
    NetworkManagerClient::SetServer({"127.0.0.1", std::stoi(port)});
    SignInAndConnect();
    EXPECT_EQ(Finish(GetAuthService().SetNicknameAsync("AB")).value().Result, ESetNicknameResult::Success);
    GetNetwork().RunConnectionCheck();

    std::mt19937 random(5);
    for (int i = 0; i < 20; ++i) {
        std::this_thread::sleep_for(std::chrono::microseconds(std::uniform_int_distribution(0, 3000)(random)));
        EXPECT_EQ(Kill(), SIGKILL);
        RunUntil([] { return !GetNetwork().IsConnected(); });
        welcomes.clear();
        ASSERT_EQ(Start({"--port", port}), port);
        // At times the server dies in the middle of the welcome.
        EXPECT_LE(RunUntil([&] { return i % 2 ? GetNetwork().IsConnected() : !welcomes.empty(); }), 11.0);
    }
    RunUntil([this] { return !welcomes.empty(); });
    EXPECT_EQ(Finish(GetAuthService().SetNicknameAsync("AB")).value().Result, ESetNicknameResult::Success);
    EXPECT_EQ(Kill(SIGTERM), 0);
}
