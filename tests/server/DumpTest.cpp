/*
 * Writes an encoded state to a temporary file and checks that Dump prints it as JSON with status
 * 0, or else names the place of the damage or the unreadable path among the errors.
 */
#include "server/Dump.h"

#include "engine/core/JsonFields.h"
#include "records/state/GameState.h"
#include "records/values/PacketFields.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <sstream>

TEST(Dump, PrintsAStateOrSaysWhatIsWrong) {
    NewModels::VT_GameState state;
    state.hero.level.step = 13;
    Packet packet;
    WritePacket(packet, state);

    const std::filesystem::path file = std::filesystem::temp_directory_path() / ("dump-test-" + std::to_string(::getpid()));
    const auto dump = [&](const std::vector<uint8_t>& bytes) {
        // The stream is a temporary that closes at the end of the statement, so the file is
        // complete before Dump reads it.
        std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
        std::ostringstream output, errors;
        const int status = Dump(file, output, errors);
        EXPECT_EQ(status == 0, errors.str().empty());
        EXPECT_EQ(status == 0, !output.str().empty());
        return output.str() + errors.str();
    };

    EXPECT_EQ(dump(packet.GetBuffer()), ToJson(state, 2) + "\n");
    std::vector<uint8_t> bytes = packet.GetBuffer();
    bytes.push_back(0);
    // The state takes 318 bytes, so the surplus one is at 318, counted from 0.
    EXPECT_NE(dump(bytes).find("damaged at byte 318 of 319"), std::string::npos);
    bytes.resize(300);
    // Reading stops at 298, because the two bytes left are too few for what comes next.
    EXPECT_NE(dump(bytes).find("damaged at byte 298 of 300"), std::string::npos);

    std::filesystem::remove(file);
    for (const std::string& unreadable : {file.string(), file.parent_path().string()}) {
        std::ostringstream output, errors;
        EXPECT_EQ(Dump(unreadable, output, errors), 1);
        EXPECT_EQ(errors.str(), unreadable + ": can't be read\n");
    }
}
