#pragma once
// Nothing in the game uses this file yet, because the hangar shows the value after the name, "Attack +15%".
#include "foundation/stat_description.h"

// "+15 Attack"
class PrefixFlatDescriptionStat : public SuffixFlatDescriptionStat {
public:
    FIELDS(SuffixFlatDescriptionStat)
    std::string GetDescriotion(const std::string& description, float value) const override;
};

// "+15% Attack"
class PrefixPercentDescriptionStat : public SuffixPercentDescriptionStat {
public:
    FIELDS(SuffixPercentDescriptionStat)
    std::string GetDescriotion(const std::string& description, float value) const override;
};
