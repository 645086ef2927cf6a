/*
 * Writes log lines to stderr, and keeps the error count and the last error's text. LogError and
 * LogCaught raise the count and pass through WriteError, which stores the text. Repeats that
 * LogCaught no longer writes still count, but leave LastError unchanged.
 */
#include "engine/object/log.h"
#include "engine/object/object.h"
#include <atomic>
#include <cstdio>
#include <mutex>
#include <unordered_map>

namespace engine {

static std::atomic<size_t> errors = 0;
static std::atomic<bool> details = false;
static std::mutex one;
static auto& lastError = *new std::string;

static void Write(const char* kind, std::string_view text) {
    std::lock_guard lock(one);
    std::fprintf(stderr, "%s%.*s\n", kind, int(text.size()), text.data());
}
static void WriteError(std::string_view text) {
    // Write has released the lock when it returns. Holding it across this call would deadlock,
    // because a std::mutex can't be locked twice by one thread.
    Write("error: ", text);
    std::lock_guard lock(one);
    lastError = text;
}

void LogInfo(std::string_view text) { Write("", text); }
void LogWarning(std::string_view text) { Write("warning: ", text); }
void LogError(std::string_view text) {
    ++errors;
    WriteError(text);
}
void LogDetail(std::string_view text) {
    if (details)
        Write("", text);
}
void SetLogDetails(bool wanted) { details = wanted; }
size_t ErrorCount() { return errors; }
std::string LastError() {
    std::lock_guard lock(one);
    return lastError;
}

void LogCaught(const char* where, const Component* who) {
    static constexpr int kWritten = 3; // how many equal errors are written; more would hide other errors
    static auto& caught = *new std::unordered_map<std::string, int>;
    std::string line = where;
    if (who)
        line += " of " + std::string(who->TypeName()) + " on '" + std::string(who->object.name.Text()) + "'";
    try {
        // Throws the current exception again to learn its type; without one, this would end the
        // program.
        throw;
    } catch (const std::exception& error) {
        line += std::string(": ") + error.what();
    } catch (...) {
        line += ": unknown exception";
    }
    ++errors;
    // The key is the whole line, so another object name or message has its own count.
    int times = ++caught[line];
    if (times <= kWritten)
        WriteError(line + (times == kWritten ? " (will not be written again)" : ""));
}

} // namespace engine
