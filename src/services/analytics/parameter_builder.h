#pragma once
#include <string>
#include <variant>
#include <vector>

// The named values of one analytics event, in order. If a name is added twice, the first value stays.
class ParameterBuilder {
public:
    using Value = std::variant<int, std::string>;
    using Map = std::vector<std::pair<std::string, Value>>;
    using Texts = std::vector<std::pair<std::string, std::string>>;

    static ParameterBuilder Create() { return {}; }
    ParameterBuilder& Add(std::string_view name, int number) { return AddValue(name, number); }
    ParameterBuilder& Add(std::string_view name, std::string_view text) {
        return AddValue(name, std::string(text));
    }

    const Map& Parameters() const { return parameters_; }
    Texts BuildAppAnalytics() const;

private:
    ParameterBuilder& AddValue(std::string_view name, Value value);
    Map parameters_;
};
