#pragma once
#include <set>
#include <string>
#include <vector>

// Checks that the data files fit together, for example that the enemies of each wave exist. Returns a line
// for each mistake.
std::vector<std::string> CheckGameData();

// The files in a folder of assets/, as other files name them: "cards/sniper".
std::set<std::string> FilesIn(const char* folder);
// Returns the templates that are complete. The others are bases, and the templates that use them add the
// missing fields.
std::set<std::string> WholeTemplates();
