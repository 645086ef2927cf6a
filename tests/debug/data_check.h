#pragma once
#include <set>
#include <string>
#include <vector>

// What the designers' files say right each by itself but wrong together: a wave whose enemies don't exist would never
// end, a milestone in a wave that there isn't would never be reached. A line for each.
std::vector<std::string> CheckGameData();

// The files of a folder of assets/, by the paths that name them: "cards/sniper".
std::set<std::string> FilesIn(const char* folder);
// The templates that can be used as they are: some bases leave open what the files that are built on them set.
std::set<std::string> WholeTemplates();
