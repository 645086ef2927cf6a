#pragma once
#include <set>
#include <string>
#include <vector>

// Finds mistakes between files that are right by themselves: a wave whose enemies don't exist would never
// end, a milestone in a missing wave would never be reached. Returns a line for each.
std::vector<std::string> CheckGameData();

// The files in a folder of assets/, as other files name them: "cards/sniper".
std::set<std::string> FilesIn(const char* folder);
// Returns the templates that can be loaded by themselves. The others are incomplete: they are bases, and the
// files that use such a base add the missing fields.
std::set<std::string> WholeTemplates();
