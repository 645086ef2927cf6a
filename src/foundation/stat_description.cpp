#include "stat_description.h"

ASSET(PrefixFlatDescriptionStat);
ASSET(SuffixFlatDescriptionStat);
ASSET(PrefixPercentDescriptionStat);
ASSET(SuffixPercentDescriptionStat);

using std::string;

string PrefixFlatDescriptionStat::GetDescriotion(const string& description, float value) const {
    return Format("+{0} {1}", value, description);
}
string PrefixFlatDescriptionStat::GetValueString(float value) const {
    return Format("{0}{1}", value, special);
}

string SuffixFlatDescriptionStat::GetDescriotion(const string& description, float value) const {
    return Format("{0} +{1}", description, GetValueString(value));
}

string PrefixPercentDescriptionStat::GetDescriotion(const string& description, float value) const {
    return Format("+{0} {1}", GetValueString(value), description);
}
string PrefixPercentDescriptionStat::GetValueString(float value) const { return Format("{0}%", value * 100); }

string SuffixPercentDescriptionStat::GetDescriotion(const string& description, float value) const {
    return Format("{0} +{1}", description, GetValueString(value));
}
