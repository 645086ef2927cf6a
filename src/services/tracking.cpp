#include "services/tracking.h"

void Tracking::SendEvent(std::string_view name, const std::vector<Parameter>& parameters) {
    std::string text = "[TRACKING] " + std::string(name);
    for (const Parameter& parameter : parameters)
        text += Format(" {0}={1}", parameter.name, parameter.value.text);
    LogDetail(text);
}
