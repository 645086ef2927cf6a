#pragma once
// The game's own two analytics back ends. Each writes one line of JSON for each event to a file in the
// player's folder. A file with more than `maxBytes` is renamed to ".previous", and a new file begins.
#include "services/analytics/analytics_platforms.h"
#include "services/stand_in.h"

class JSONNode;

struct EventFile {
    const char* name;
    size_t maxBytes = 256 * 1024;

    std::string Path() const;
    void Append(const std::string& event, const JSONNode& parameters, std::optional<float> value = {}) const;
};

class HouseAppAnalytics final : public AppAnalyticsSdk, public StandIn {
public:
    static HouseAppAnalytics& Instance();
    EventFile file{"app-analytics.jsonl"};
    Status status; // what CheckAndFixDependencies reports

    HouseAppAnalytics() { otherThread = true; }
    void CheckAndFixDependencies(std::function<void(Status)> onChecked) override;
    void EnableCollection() override { collects_ = true; }
    void LogEvent(const std::string& name, const ParameterBuilder::Texts& parameters) override;

private:
    bool collects_ = false;
};

class HouseSocial final : public SocialSdk, public StandIn {
public:
    static HouseSocial& Instance();
    EventFile file{"social-events.jsonl"};
    bool failsToStart = false; // if true, Init never calls `onCompleted`

    bool IsInitialized() const override { return initialized_; }
    void Init(std::function<void()> onCompleted) override;
    void ActivateApp() override { LogAppEvent("activate_app", {}, {}); }
    void LogAppEvent(const std::string& name, std::optional<float> value,
                     const ParameterBuilder::Map& parameters) override;

private:
    bool initialized_ = false;
};
