#pragma once
// Functions for every test. tests/main.cpp gives each test an empty save, and fails it if the log has an
// error.
#include <cstddef>
#include <string>

// Call it before the test causes `count` more errors on purpose. The test fails if the log has another number
// of errors at its end.
void ExpectErrors(size_t count);

// Writes the screen to build/shots/<name>.png, but only when pictures are asked for: SHOTS=1 ./test NAME.
void Photograph(const std::string& name);
