#include "log.h"
#include "object.h"
#include <atomic>
#include <cstdio>
#include <mutex>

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
    static constexpr size_t kWritten = 50; // a hook that fails every frame must not bury the rest
    static size_t caught = 0;
    std::string what = "unknown exception";
    try {
        throw;
    } catch (const std::exception& e) {
        what = e.what();
    } catch (...) {
    }
    ++errors;
    if (++caught > kWritten)
        return;
    std::string line = std::string("error: ") + where;
    if (who)
        line += " of " + std::string(who->TypeName()) + " on '" + std::string(who->object.name.Text()) + "'";
    Write("", line + ": " + what);
}

} // namespace engine
