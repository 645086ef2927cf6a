/*
 * Locates the folders for assets and saves, and wraps the system's file calls so that failed
 * reads, writes and renames show in the result. The folder for saves is shared state: it is empty
 * until SetSaves or the first call of Saves fills it. ClaimSaves locks whatever folder is set at
 * that moment, so SetSaves must come before it. Write goes through a second file that takes the
 * old one's place at the end.
 */
#include "engine/object/files.h"
#include "engine/object/log.h"
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <pwd.h>
#include <sys/file.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace engine {

// The assets installed with the program, or else those of the checkout that it was built in.
static std::string FindAssets() {
    // Taken as it is, without a look at whether the folder exists.
    if (const char* other = std::getenv("EMBERWAKE_ASSETS"))
        return other;
    std::error_code failed;
    // The link leads to the running program, so the working directory doesn't matter. From
    // /usr/bin the installed assets are in /usr/share.
    const fs::path program = fs::read_symlink("/proc/self/exe", failed).parent_path();
    const fs::path installed = program.parent_path() / "share/emberwake/assets";
    // Climbs from the program's folder towards the root, whose parent is itself, which ends the
    // loop.
    if (!fs::exists(installed, failed))
        for (fs::path folder = program; folder != folder.parent_path(); folder = folder.parent_path())
            if (fs::exists(folder / "assets/project.json", failed))
                return folder / "assets";
    return installed;
}

static std::string DefaultSaves() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // A relative path counts as not set.
    auto usable = [](const char* folder) { return folder && *folder == '/'; };
    if (usable(data))
        return fs::path(data) / "emberwake";
    if (!usable(home)) {
        // Without a usable HOME, the system's user database names the home folder.
        const passwd* user = getpwuid(getuid());
        home = user ? user->pw_dir : "/";
    }
    return fs::path(home) / ".local/share/emberwake";
}

static auto& saves = *new std::string;

std::string Files::Assets() {
    // The search runs once, so later changes to the environment have no effect.
    static const auto& folder = *new std::string(FindAssets());
    return folder;
}
std::string Files::Saves() { return saves.empty() ? saves = DefaultSaves() : saves; }
// Made absolute, so that a later change of the working directory doesn't move the saves.
void Files::SetSaves(const std::string& folder) { saves = fs::absolute(folder); }

// Locks the file "lock" in the player's folder. The system unlocks it when the program ends, even after a
// crash. If the file can't be made, returns true, because no program can save there anyway.
bool Files::ClaimSaves() {
    std::error_code failed;
    fs::create_directories(Saves(), failed);
    // The file stays open on purpose, because closing it would release the lock. A second call
    // would open it anew and be refused by the program's own lock.
    int file = open((Saves() + "/lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // Only EWOULDBLOCK means that somebody holds the lock. Other errors, such as a file system
    // without locks, count as claimed.
    return file < 0 || flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::optional<std::string> Files::Read(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return {};
    std::string text;
    char part[1 << 16];
    ssize_t count;
    while ((count = read(file, part, sizeof part)) > 0)
        text.append(part, size_t(count));
    close(file);
    // An error midway discards the part already read. An empty file gives an empty text, not
    // nothing.
    return count < 0 ? std::nullopt : std::optional(std::move(text));
}

static bool WriteAll(int file, std::string_view text) {
    while (!text.empty()) {
        ssize_t written = write(file, text.data(), text.size());
        if (written < 0 && errno != EINTR)
            return false;
        // The system may take only part of the text, so the rest goes into the next round. After
        // an interruption `written` is -1 and nothing is removed.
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

    // In the same folder, because a rename can replace a file in one step only within one file
    // system.
    std::string fresh = path + ".new";
    int file = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0)
        return refused(std::strerror(errno));
    // The data must be on the disk before the rename, or a power cut could leave the new name with
    // incomplete contents.
    bool written = WriteAll(file, text) && fsync(file) == 0;
    // Kept now, because close may change errno.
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
    // Other errors, such as a folder that may not be searched, give another type and so count as
    // existing.
    return fs::status(path, failed).type() != fs::file_type::not_found;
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
