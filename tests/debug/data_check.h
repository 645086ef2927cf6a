#pragma once
#include <set>
#include <string>
#include <vector>

// Finds mistakes between files that are right by themselves: a wave whose enemies don't exist would never
// end, a milestone in a missing wave would never be reached. Returns a line for each.
std::vector<std::string> CheckGameData();

// The files in a folder of assets/, as other files name them: "cards/sniper".
std::set<std::string> FilesIn(const char* folder);
// The templates that can be used by themselves. Others are only a base, and lack fields that the files built
// on them set.
std::set<std::string> WholeTemplates();
