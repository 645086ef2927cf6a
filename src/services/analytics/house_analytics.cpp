/*
 * Stands behind both analytics interfaces and writes their events to local files. The two Get()
 * functions choose these classes, so the rest of the game knows only the interfaces. Each class
 * turns its parameters into a JSONNode, and EventFile::Append adds the time and writes the line.
 * Start reports go through ReportLater, so a caller gets its answer after the call and not from
 * its return value.
 */
#include "services/analytics/house_analytics.h"
#include "app/json_node.h"
#include "engine/object/files.h"
#include "engine/platform/calendar.h"
#include <filesystem>
#include <fstream>

AppAnalyticsSdk& AppAnalyticsSdk::Get() { return HouseAppAnalytics::Instance(); }
SocialSdk& SocialSdk::Get() { return HouseSocial::Instance(); }

std::string EventFile::Path() const { return Files::Saves() + "/" + name; }

// If the disk is full, the event is lost, and the player isn't told.
void EventFile::Append(const std::string& event, const JSONNode& parameters,
                       std::optional<float> value) const {
    JSONNode line;
    line.Set("time", Calendar::UnixSeconds()).Set("event", event).Set("parameters", parameters);
    if (value)
        line.Set("value", double(*value));

    // With an error code these functions don't throw. If the size can't be read, as before the
    // first event, the folder is created, which also resets `failed` when it works, and the stream
    // then creates the file. With the limit of 262144 bytes, a file of 262143 still gets the line,
    // while one of 262144 is renamed first and replaces the older ".previous". If creating or
    // renaming fails, nothing is written.
    std::error_code failed;
    if (const auto bytes = std::filesystem::file_size(Path(), failed); failed)
        std::filesystem::create_directories(Files::Saves(), failed);
    else if (bytes >= maxBytes)
        std::filesystem::rename(Path(), Path() + ".previous", failed);
    if (!failed)
        std::ofstream(Path(), std::ios::app) << line.ToString() << '\n';
}

HouseAppAnalytics& HouseAppAnalytics::Instance() {
    static auto& only = *new HouseAppAnalytics;
    return only;
}

void HouseAppAnalytics::CheckAndFixDependencies(std::function<void(Status)> onChecked) {
    // `status` is read when the report runs, so a change made between the request and the report
    // still counts.
    ReportLater([this, onChecked] { onChecked(status); });
}

void HouseAppAnalytics::LogEvent(const std::string& name, const ParameterBuilder::Texts& parameters) {
    if (!collects_)
        return;
    JSONNode record;
    for (const auto& [key, text] : parameters)
        record.Set(key, text);
    file.Append(name, record);
}

HouseSocial& HouseSocial::Instance() {
    static auto& only = *new HouseSocial;
    return only;
}

void HouseSocial::Init(std::function<void()> onCompleted) {
    if (failsToStart)
        return;
    ReportLater([this, onCompleted] {
        // Set before the callback, so that code running inside it already sees IsInitialized() as
        // true.
        initialized_ = true;
        onCompleted();
    });
}

void HouseSocial::LogAppEvent(const std::string& name, std::optional<float> value,
                              const ParameterBuilder::Map& parameters) {
    JSONNode record;
    // Numbers and texts keep their types here, unlike in HouseAppAnalytics, which gets everything
    // as text: a parameter 3 is passed on as an int and not as "3".
    for (const auto& [key, given] : parameters)
        record.Set(key, std::visit([](const auto& numberOrText) { return JSONNode(numberOrText); }, given));
    file.Append(name, record, value);
}
