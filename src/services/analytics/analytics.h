#pragma once
// The two analytics back ends. Each has a bootstrap, which starts it, and a wrapper, which keeps the events
// until the back end has started.
#include "services/analytics/analytics_platforms.h"

// Keeps calls until a back end is available. From then on, calls run at once.
class CallsOnAvailable {
public:
    bool Available() const { return available_; }
    void Run(std::function<void()> call);
    void Open();

private:
    bool available_ = false;
    std::vector<std::function<void()>> waiting_;
};

class VelApp {
public:
    static VelApp& Instance();
    void InitModule(std::function<void()> start) { initOnAvailable_.Run(std::move(start)); }

private:
    VelApp();
    void OnChecked(const AppAnalyticsSdk::Status& status);
    CallsOnAvailable initOnAvailable_;
};

class VelAppAnalytics {
public:
    static VelAppAnalytics& Instance();
    void LogEvent(const std::string& name, const ParameterBuilder& builder);

private:
    VelAppAnalytics();
    CallsOnAvailable callOnAvailable_;
};

class VelSocial {
public:
    static VelSocial& Instance();
    void InitModule(std::function<void()> start) { callOnAvailable_.Run(std::move(start)); }

private:
    VelSocial();
    void StartOrActivate(); // call it at the launch, and each time the player returns to the game
    void Activate();
    CallsOnAvailable callOnAvailable_;
};

class VelSocialAnalytics {
public:
    static VelSocialAnalytics& Instance();
    void LogEvent(const std::string& name, const ParameterBuilder& builder);

private:
    VelSocialAnalytics();
    CallsOnAvailable callOnAvailable_;
};
