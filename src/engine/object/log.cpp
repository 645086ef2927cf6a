#include "log.h"
#include "object.h"
#include <atomic>
#include <cstdio>
#include <mutex>
#include <unordered_map>

namespace engine {

static std::atomic<size_t> errors = 0;
static std::atomic<bool> details = false;

static void Write(const char* kind, std::string_view text) {
    static std::mutex one;
    std::lock_guard lock(one);
    std::fprintf(stderr, "%s%.*s\n", kind, int(text.size()), text.data());
}

void LogInfo(std::string_view text) { Write("", text); }
void LogWarning(std::string_view text) { Write("warning: ", text); }
void LogError(std::string_view text) {
    ++errors;
    Write("error: ", text);
}
void LogDetail(std::string_view text) {
    if (details)
        Write("", text);
}
void SetLogDetails(bool wanted) { details = wanted; }
size_t ErrorCount() { return errors; }

void LogCaught(const char* where, const Component* who) {
    static constexpr int kWritten = 3; // one that fails every frame must not bury the rest
    static auto& caught = *new std::unordered_map<std::string, int>;
    std::string line = where;
    if (who)
        line += " of " + std::string(who->TypeName()) + " on '" + std::string(who->object.name.Text()) + "'";
    try {
        throw;
    } catch (const std::exception& error) {
        line += std::string(": ") + error.what();
    } catch (...) {
        line += ": unknown exception";
    }
    ++errors;
    int times = ++caught[line];
    if (times <= kWritten)
        Write("error: ", line + (times == kWritten ? " (will not be written again)" : ""));
}

} // namespace engine
