/*
 * Formats a stat's value for display: GetDescriotion puts a plus sign before the text that the
 * subclass's GetValueString returns.
 */
#include "foundation/stat_description.h"

ASSET(SuffixFlatDescriptionStat);
ASSET(SuffixPercentDescriptionStat);

using std::string;

string GetDescriptionStat::GetDescriotion(const string& description, float value) const {
    return Format("{0} +{1}", description, GetValueString(value));
}
string SuffixFlatDescriptionStat::GetValueString(float value) const {
    return Format("{0}{1}", value, special);
}
// The value is a fraction: 0.25 means 25 percent.
string SuffixPercentDescriptionStat::GetValueString(float value) const { return Format("{0}%", value * 100); }
