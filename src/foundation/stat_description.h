#pragma once
// How a stat's value is written in the hangar: "Attack +15%", "Cooldown +2.5s".
#include "foundation/prelude.h"

class GetDescriptionStat : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual std::string GetDescriotion(const std::string& description, float value) const;
    virtual std::string GetValueString(float value) const = 0;
};

class SuffixFlatDescriptionStat : public GetDescriptionStat {
public:
    std::string special; // the text after the number, such as "s"
    FIELDS(GetDescriptionStat, special)
    std::string GetValueString(float value) const override;
};

class SuffixPercentDescriptionStat : public GetDescriptionStat {
public:
    FIELDS(GetDescriptionStat)
    std::string GetValueString(float value) const override;
};
