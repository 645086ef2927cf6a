/*
 * Holds the tables that references, lives and routines compare their numbers with, and turns C++
 * types into readable names for errors.
 */
#include "engine/object/ref.h"
#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <string>

namespace engine {

uint32_t generations[kMostObjects], lives[kMostObjects], activations[kMostObjects];

std::string ClassName(const std::type_info& type) {
    int status;
    // The demangled text comes from malloc, so it needs free; on failure it is null.
    std::unique_ptr<char, void (*)(void*)> full(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                std::free);
    std::string name = full ? full.get() : type.name();
    return name.starts_with("engine::") ? name.substr(8) : name;
}

void ThrowAbsent(const std::type_info& type) { throw AbsentReference("absent " + ClassName(type)); }

} // namespace engine
