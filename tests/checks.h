#pragma once
// What every test can use. tests/main.cpp gives each one an empty save, and fails it for an error in the log.
#include <cstddef>
#include <string>

// The test provokes `count` more errors on purpose. It fails when the log has any other number at its end.
void ExpectErrors(size_t count);

// Writes the screen to build/shots/<name>.png, but only when pictures are asked for: SHOTS=1 ./test NAME.
void Photograph(const std::string& name);
