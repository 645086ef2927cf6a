/*
 * Collects an event's parameters in a plain vector, which keeps the order in which they were
 * added, and turns them into text on request. AddValue searches the whole list for the name, which
 * suits short lists.
 */
#include "services/analytics/parameter_builder.h"
#include <algorithm>

ParameterBuilder& ParameterBuilder::AddValue(std::string_view name, Value value) {
    if (std::ranges::none_of(parameters_, [&](const auto& pair) { return pair.first == name; }))
        parameters_.emplace_back(name, std::move(value));
    return *this;
}

ParameterBuilder::Texts ParameterBuilder::BuildAppAnalytics() const {
    Texts texts;
    for (const auto& [name, value] : parameters_) {
        // The pointer is null when the value isn't an int. Text is then the only other type, so
        // std::get can't throw.
        const int* number = std::get_if<int>(&value);
        texts.emplace_back(name, number ? std::to_string(*number) : std::get<std::string>(value));
    }
    return texts;
}
