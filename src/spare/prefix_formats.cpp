/*
 * Builds stat texts with the value in front: the flat class formats the number itself, the percent
 * class takes the text from GetValueString.
 */
#include "spare/prefix_formats.h"

ASSET(PrefixFlatDescriptionStat);
ASSET(PrefixPercentDescriptionStat);

std::string PrefixFlatDescriptionStat::GetDescriotion(const std::string& description, float value) const {
    return Format("+{0} {1}", value, description);
}
std::string PrefixPercentDescriptionStat::GetDescriotion(const std::string& description, float value) const {
    return Format("+{0} {1}", GetValueString(value), description);
}
