#pragma once
#include <string>
#include <string_view>

namespace engine {

class Component;

// Write one line to the log, on the terminal. Any thread may call them.
void LogInfo(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);

// Writes a line to the log only while SetLogDetails has switched details on.
void LogDetail(std::string_view text);
void SetLogDetails(bool wanted);

// The number of error lines and caught exceptions so far. Tests and pilot scripts fail when it grows.
size_t ErrorCount();
std::string LastError();

// Logs the exception that a hook, a routine or a callback has thrown, with its owner's name, so that the
// frame can go on. Only the first few of a kind are written, but all are counted. Call it inside a catch
// block.
void LogCaught(const char* where, const Component* who = nullptr);

template <class F> void Guarded(const char* where, const Component* who, F&& call) {
    try {
        call();
    } catch (...) {
        LogCaught(where, who);
    }
}

} // namespace engine
