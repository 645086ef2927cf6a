#pragma once
// How a stat's value is written in the hangar: "Attack +15%", "Cooldown +2.5s".
#include "prelude.h"

class GetDescriptionStat : public DataAsset {
public:
    FIELDS(DataAsset)
    virtual std::string GetDescriotion(const std::string& description, float value) const = 0;
    virtual std::string GetValueString(float value) const = 0;
};

class PrefixFlatDescriptionStat : public GetDescriptionStat {
public:
    std::string special; // the unit
    FIELDS(GetDescriptionStat, special)
    std::string GetDescriotion(const std::string& description, float value) const override;
    std::string GetValueString(float value) const override;
};

class SuffixFlatDescriptionStat : public PrefixFlatDescriptionStat {
public:
    FIELDS(PrefixFlatDescriptionStat)
    std::string GetDescriotion(const std::string& description, float value) const override;
};

class PrefixPercentDescriptionStat : public GetDescriptionStat {
public:
    FIELDS(GetDescriptionStat)
    std::string GetDescriotion(const std::string& description, float value) const override;
    std::string GetValueString(float value) const override;
};

class SuffixPercentDescriptionStat : public PrefixPercentDescriptionStat {
public:
    FIELDS(PrefixPercentDescriptionStat)
    std::string GetDescriotion(const std::string& description, float value) const override;
};
