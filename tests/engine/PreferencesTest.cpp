/*
 * Writes settings through one Preferences object and reads them back through a fresh one on the
 * same path, so what is checked comes from disk and not from memory. Other tests damage or remove
 * the file in between, to see what is recovered.
 */
#include "engine/storage/Preferences.h"

#include "engine/base/Files.h"

#include <fstream>
#include <unistd.h>

#include <gtest/gtest.h>

using namespace engine;

namespace {

class PreferencesTest : public testing::Test {
protected:
    ~PreferencesTest() override { std::filesystem::remove_all(folder_); }

    std::filesystem::path folder_ =
        std::filesystem::temp_directory_path() / ("preferences-test-" + std::to_string(getpid()));
    // The folder "new" does not exist yet, so the first write has to create it.
    std::filesystem::path file_ = folder_ / "new" / "preferences.json";
};

TEST_F(PreferencesTest, EveryChangeIsOnDiskAtOnce) {
    Preferences written(file_);
    written.SetInt("ChatSize", 20);
    written.SetFloat("volume", 0.123f);
    written.SetString("name", "Щука \"7\"");
    written.SetInt("gone", 1);
    written.DeleteKey("gone");

    const Preferences read(file_);
    EXPECT_EQ(read.GetInt("ChatSize"), 20);
    EXPECT_EQ(read.GetFloat("volume"), 0.123f);
    EXPECT_EQ(read.GetString("name"), "Щука \"7\"");
    EXPECT_FALSE(read.HasKey("gone"));
    EXPECT_EQ(read.GetInt("gone", 5), 5);

    written.DeleteAll();
    EXPECT_FALSE(Preferences(file_).HasKey("ChatSize"));
}

TEST_F(PreferencesTest, ADamagedFileIsKeptAside) {
    std::filesystem::create_directories(file_.parent_path());
    std::ofstream(file_) << "{\"ChatSize\": 2";
    Preferences preferences(file_);
    EXPECT_FALSE(preferences.HasKey("ChatSize"));
    preferences.SetInt("ChatSize", 3);
    EXPECT_EQ(Preferences(file_).GetInt("ChatSize"), 3);
    // The broken text is kept beside the new file, byte for byte.
    EXPECT_EQ(ReadFile(file_.string() + ".damaged"), "{\"ChatSize\": 2");
}

TEST_F(PreferencesTest, ADamagedOrLostFileLosesNothing) {
    Preferences(file_).SetString("player", "Ann");
    // Cut short, as after an interrupted write. The value must come from another copy.
    std::ofstream(file_) << "{\"play";
    EXPECT_EQ(Preferences(file_).GetString("player"), "Ann");
    std::filesystem::remove(file_);
    Preferences restored(file_);
    EXPECT_EQ(restored.GetString("player"), "Ann");
    restored.DeleteAll();
    // Deleting must reach that copy too, or the old value would return.
    EXPECT_FALSE(Preferences(file_).HasKey("player"));
}

} // namespace
