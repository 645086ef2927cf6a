#pragma once
#include <string>
#include <string_view>

namespace engine {

class Component;

// The engine's log: one line each, on the terminal. Any thread may write.
void LogInfo(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);

// Written only while details are wanted.
void LogDetail(std::string_view text);
void SetLogDetails(bool wanted);

// Error lines and caught exceptions so far: a test or the pilot that finds a new one fails.
size_t ErrorCount();
std::string LastError();

// The edge between the engine and a hook, a routine or a callback: what it throws is written down with its
// owner's name, and the frame goes on. The first few of a kind are written, all are counted. Call it
// inside a catch block.
void LogCaught(const char* where, const Component* who = nullptr);

template <class F> void Guarded(const char* where, const Component* who, F&& call) {
    try {
        call();
    } catch (...) {
        LogCaught(where, who);
    }
}

} // namespace engine
