/*
 * Checks what happens when the disk or a file's content gets in the way: a refused write returns
 * false and is reported, a preference of another type counts as missing, and the text of a damaged
 * file is kept under another name.
 */
#include "checks.h"
#include "engine/engine.h"
#include <gtest/gtest.h>
using namespace engine;

namespace files_test {

TEST(Files, ReportsAWriteThatTheDiskRefuses) {
    std::string folder = Files::Saves() + "/SaveData";
    ASSERT_TRUE(Files::Write(folder, "a file where the folder belongs"));
    // One for each of the two refused writes in this test; reading a folder at the end adds none.
    ExpectErrors(2);
    EXPECT_FALSE(Files::Write(folder + "/PlayerData.dat", "{}"));

    Files::Delete(folder);
    EXPECT_TRUE(Files::Write(folder + "/PlayerData.dat", "{}"));
    EXPECT_FALSE(Files::Write(folder, "a folder where the file belongs"));
    EXPECT_EQ(Files::Read(folder + "/PlayerData.dat"), "{}");
    EXPECT_FALSE(Files::Read(folder));
}

TEST(Preferences, KeepTheirTypes) {
    Preferences::SetInt("int", -7);
    Preferences::SetFloat("float", 1);
    Preferences::SetString("string", "é \"quoted\"");
    EXPECT_EQ(Preferences::GetInt("int"), -7);
    EXPECT_EQ(Preferences::GetFloat("float"), 1);
    EXPECT_EQ(Preferences::GetString("string"), "é \"quoted\"");

    EXPECT_EQ(Preferences::GetInt("float", 3), 3);
    EXPECT_EQ(Preferences::GetFloat("int", 0.5f), 0.5f);
    EXPECT_EQ(Preferences::GetString("int", "none"), "none");

    Preferences::Delete("int");
    EXPECT_FALSE(Preferences::Has("int"));
    // The float 1 is written as 1.0, which keeps it apart from an integer in the file.
    EXPECT_EQ(Files::Read(Files::Saves() + "/Preferences.json"),
              "{\n  \"float\": 1.0,\n  \"string\": \"é \\\"quoted\\\"\"\n}\n");
}

TEST(Preferences, StartAfreshFromADamagedFile) {
    ExpectErrors(1);
    Files::Write(Files::Saves() + "/Preferences.json", "{\"moveType\": 1");
    EXPECT_EQ(Preferences::GetInt("moveType"), 0);
    Preferences::SetInt("moveType", 1);
    EXPECT_EQ(Files::Read(Files::Saves() + "/Preferences.damaged"), "{\"moveType\": 1");
}

} // namespace files_test
