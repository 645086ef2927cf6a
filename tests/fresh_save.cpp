// Every test plays on an empty save of its own, never on the developer's.
#include "engine/platform/files.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

struct FreshSave : testing::Environment {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("emberwake-test-" + std::to_string(getpid()));
    void SetUp() override { engine::Files::SetSaves(folder); }
    void TearDown() override { std::filesystem::remove_all(folder); }
};
const auto* const freshSave = testing::AddGlobalTestEnvironment(new FreshSave);

} // namespace
