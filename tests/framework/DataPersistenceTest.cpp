/*
 * Saves small records to disk and reads them back through the JSON handler, the XOR encryptor and
 * the manager, also when a write is cut short, a file can't be read or a path leads out of the
 * folder. Diary is the record, with one text field. The fixture makes a new temporary folder for
 * each test and sets it as the persistent data folder before any manager exists; afterwards it
 * deletes the folder and resets the shared state.
 */
#include "framework/persistence/DataPersistenceManager.h"

#include "engine/core/Log.h"
#include "framework/persistence/DataPersistenceSettings.h"
#include "framework/persistence/ISavable.h"
#include "framework/persistence/XOREncryptor.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>
#include <fstream>

namespace {

struct Diary {
    std::string text;
    void Fields(FieldVisitor& fields) { fields("text", text); }
};

class DataPersistenceTest : public testing::Test {
protected:
    DataPersistenceTest() {
        // mkdtemp writes the final name over the six X, so it needs a string it may change.
        std::string pattern = testing::TempDir() + "diaryXXXXXX";
        folder = mkdtemp(pattern.data());
        DataPersistenceManager::SetPersistentDataFolder(folder);
        file = folder / "log.json";
    }
    ~DataPersistenceTest() override {
        std::filesystem::remove_all(folder);
        SharedStateBase::ResetAll();
    }

    static std::string Read(const std::filesystem::path& path) {
        // Read byte for byte, line ends and spaces included, so that contents can be compared
        // exactly. A file that can't be opened reads as empty text.
        std::ifstream stream(path, std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(stream), {});
    }

    std::filesystem::path folder;
    std::filesystem::path file;
};

}

TEST_F(DataPersistenceTest, ASaveKilledInMidWriteLeavesTheOldFile) {
    // No backup suffix and no encryptor: the plainest handler.
    const JsonDataHandler handler(std::nullopt, nullptr);
    handler.SaveData(file, Diary{"old"});
    const auto saveUntilKilled = [&] {
        // The system ends the program at the write that makes a file longer than this.
        const rlimit limit{1000, 1000};
        setrlimit(RLIMIT_FSIZE, &limit);
        handler.SaveData(file, Diary{std::string(1'000'000, 'x')});
    };
    // EXPECT_EXIT runs the save in a child process, so neither the limit nor the signal reaches
    // this one, while both see the same file on disk. Had the save written over the old file,
    // about 1000 bytes of the new text would be left and nothing could be loaded.
    EXPECT_EXIT(saveUntilKilled(), testing::KilledBySignal(SIGXFSZ), "");
    EXPECT_EQ(handler.LoadDataT<Diary>(file).value().text, "old");
}

TEST_F(DataPersistenceTest, TheBackupIsTheLastSaveThatReadsBack) {
    struct Unreadable : Diary {
        // The text is written like that of any Diary, but reading it back throws, so the check
        // after the save fails.
        void OnFieldsRead() { throw ReadError("unreadable"); }
    };
    // The suffix goes before the extension: log.json is backed up as log_bak.json.
    const JsonDataHandler handler("_bak", nullptr);
    EXPECT_TRUE(handler.SaveData(file, Diary{"first"}));
    EXPECT_TRUE(handler.SaveData(file, Diary{"요릭"}));
    // The backup already holds the second text, so it is a copy of the save that was just checked,
    // not of the one before.
    EXPECT_EQ(Read(folder / "log_bak.json"), R"({"text":"요릭"})");

    const Log::Capture log;
    EXPECT_FALSE(handler.SaveData(file, Unreadable{{"bad"}}));
    EXPECT_TRUE(log.Contains("SaveData :: Error occured when trying to save data to file: " + file.string() +
                             "\nSave file could not be verified and backup could not be created."));
    EXPECT_EQ(Read(folder / "log_bak.json"), R"({"text":"요릭"})");
}

TEST_F(DataPersistenceTest, WhatCannotBeReadGivesNothing) {
    const JsonDataHandler handler(std::nullopt, nullptr);
    const Log::Capture log;
    EXPECT_FALSE(handler.LoadDataT<Diary>(file));
    EXPECT_FALSE(handler.LoadFromFile(file));
    // A file that does not exist is no error; nothing is logged.
    EXPECT_TRUE(log.GetMessages().empty());

    // Valid JSON, but a list where an object is expected. The temporary stream closes at the end
    // of the statement, so the text is on disk before the loads.
    std::ofstream(file) << "[1]";
    EXPECT_FALSE(handler.LoadDataT<Diary>(file));
    EXPECT_FALSE(handler.LoadFromFile(file));
    EXPECT_TRUE(log.Contains("LoadData :: Error occured when trying to load data to file: " + file.string()));
    // The missing folder is not made on the way; the save reports failure.
    EXPECT_FALSE(handler.SaveToFile(folder / "no" / "folder.json", "{}"));
}

TEST_F(DataPersistenceTest, ScrambledAsOlderVersionsWroteIt) {
    const XOREncryptor encryptor("key");
    // The key is repeated along the text and each character is XORed with its key character: {
    // with k is 7B ^ 6B = 10, " with e is 22 ^ 65 = 47, and the fourth character starts with k
    // again.
    EXPECT_EQ(encryptor.Encrypt(R"({"a":1})"), "\x10\x47\x18\x49\x5F\x48\x16");
    // Units that no longer are whole characters on the way still come back.
    const XOREncryptor odd("\uD7FF\u0F00🌳");
    for (const std::string text : {"요릭 🌳 \u00E9", "abcdefgh", ""}) {
        EXPECT_EQ(encryptor.Decrypt(encryptor.Encrypt(text)), text);
        EXPECT_EQ(odd.Decrypt(odd.Encrypt(text)), text);
    }

    const JsonDataHandler handler(std::nullopt, std::make_unique<XOREncryptor>("key"));
    handler.SaveData(file, Diary{"요릭"});
    // The field's name must not be readable in the file, while the same handler still loads the
    // text.
    EXPECT_EQ(Read(file).find("text"), std::string::npos);
    EXPECT_EQ(handler.LoadDataT<Diary>(file).value().text, "요릭");
}

TEST_F(DataPersistenceTest, TheManagerStaysInItsFolder) {
    DataPersistenceSettings settings;
    FromJson(R"({"dataHandler": "Json", "useEncryption": true})", settings);
    // Has to be in place before the manager is made, since the message comes during
    // InitializeInstance.
    const Log::Capture log;
    DataPersistenceManager::InitializeInstance(settings);
    EXPECT_TRUE(log.Contains("the encryption key is empty"));
    DataPersistenceManager& manager = DataPersistenceManager::GetInstance();

    // Before Activate a save is dropped: afterwards there is neither the folder nor, once that is
    // made, a file to load.
    manager.SavePersistentDataT("rank/list.json", Diary{"early"});
    manager.Activate();
    EXPECT_FALSE(manager.IsDirectoryExists("rank/list.json"));
    // Takes the path of a file and makes the folder it lies in; list.json itself can still be
    // written as a file.
    EXPECT_TRUE(manager.CreateDirectoryInPersistentDataPath("rank/list.json"));
    EXPECT_FALSE(manager.LoadPersistentDataT<Diary>("rank/list.json"));
    manager.SavePersistentDataT("rank/list.json", Diary{"x"});
    EXPECT_EQ(manager.LoadPersistentDataT<Diary>("rank/list.json").value().text, "x");

    // An absolute path, one that goes up at once and one that goes up by way of an inner folder.
    // Asking for the path throws, while loading from it just gives nothing.
    for (const std::string path : {"/etc/passwd", "../secret.json", "rank/../../secret.json"}) {
        EXPECT_THROW(manager.GetPersistentDataPath(path), std::invalid_argument) << path;
        EXPECT_FALSE(manager.LoadFromFile(path)) << path;
    }
    // A segment is a single name: not empty, not a step up, and without a slash of either kind. A
    // dot within a name is fine, and a good name comes back unchanged.
    for (const std::string name : {"", "..", "a/b", "a\\b"}) EXPECT_THROW(DataPersistenceManager::RequirePathSegment(name), std::invalid_argument) << name;
    EXPECT_EQ(DataPersistenceManager::RequirePathSegment("user.7"), "user.7");
}
