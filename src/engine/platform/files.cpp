/*
 * Finds the folders of the game's files and of the player, and reads and writes whole files. Each
 * folder is worked out when it is first asked for and then kept; SetSaves replaces the player's.
 * Write sends its text through WriteAll into a neighbouring file and then renames that one.
 */
#include "files.h"
#include "../object/log.h"
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace fs = std::filesystem;

namespace engine {

// Where they are installed with the program, or else in the checkout that it was built in.
static std::string FindAssets() {
    if (const char* other = std::getenv("EMBERWAKE_ASSETS"))
        return other;
    std::error_code failed;
    fs::path folder = fs::read_symlink("/proc/self/exe", failed).parent_path();
    if (fs::path installed = folder.parent_path() / "share/emberwake/assets"; fs::exists(installed, failed))
        return installed;
    // The root folder is its own parent, which ends the search when no folder on the way up holds
    // the project.
    while (!fs::exists(folder / "assets/project.json", failed) && folder != folder.parent_path())
        folder = folder.parent_path();
    return folder / "assets";
}

static std::string DefaultSaves() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    bool usable = data && *data == '/'; // a relative one counts as none
    return (usable ? fs::path(data) : fs::path(home ? home : "/tmp") / ".local/share") / "emberwake";
}

static auto& saves = *new std::string;

std::string Files::Assets() {
    static const auto& folder = *new std::string(FindAssets());
    return folder;
}
std::string Files::Saves() { return saves.empty() ? saves = DefaultSaves() : saves; }
// Absolute, so that a later change of the working directory doesn't move the folder.
void Files::SetSaves(const std::string& folder) { saves = fs::absolute(folder); }

std::optional<std::string> Files::Read(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    // On Linux a directory can be opened for reading like a file, so it is turned away separately.
    if (!file || fs::is_directory(path))
        return {};
    return std::string(std::istreambuf_iterator<char>(file), {});
}

static bool WriteAll(int file, std::string_view text) {
    while (!text.empty()) {
        ssize_t written = write(file, text.data(), text.size());
        // A signal can interrupt the call before a byte is written (EINTR). That counts as 0 bytes
        // and the loop tries again; after a short write it goes on with the rest.
        if (written < 0 && errno != EINTR)
            return false;
        text.remove_prefix(size_t(std::max<ssize_t>(written, 0)));
    }
    return true;
}

bool Files::Write(const std::string& path, std::string_view text) {
    auto refused = [&](const std::string& why) {
        LogError("Cannot write " + path + ": " + why);
        return false;
    };
    std::error_code failed;
    fs::create_directories(fs::path(path).parent_path(), failed);
    if (failed)
        return refused(failed.message());

    std::string fresh = path + ".new";
    int file = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0)
        return refused(std::strerror(errno));
    // fsync puts the data on the disk before the rename. Otherwise a power failure could leave the
    // final name on an incomplete file.
    bool written = WriteAll(file, text) && fsync(file) == 0;
    // Kept at once, because close and unlink can change errno.
    int why = errno;
    close(file);
    if (written && rename(fresh.c_str(), path.c_str()) == 0)
        return true;
    if (written)
        why = errno;
    unlink(fresh.c_str());
    return refused(std::strerror(why));
}

bool Files::Exists(const std::string& path) {
    std::error_code failed;
    return fs::exists(path, failed);
}
bool Files::Rename(const std::string& from, const std::string& to) {
    std::error_code failed;
    fs::rename(from, to, failed);
    return !failed;
}
void Files::Delete(const std::string& path) {
    std::error_code failed;
    fs::remove(path, failed);
}

} // namespace engine
