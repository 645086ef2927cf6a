#pragma once
// The interfaces of the two ad networks. To add a real network, implement one of them in a new file, and
// define its `Get` there instead of in house_ads.cpp. Reports may come from any thread.
#include <functional>
#include <memory>
#include <string>
#include <vector>

class AdPlatform {
public:
    virtual ~AdPlatform() = default;
    virtual bool Online() const = 0; // whether the server that sends the ads can be reached
};

class PrimarySdk : public AdPlatform {
public:
    static PrimarySdk& Get();

    struct Adapter {
        std::string name;
        bool ready;
    };
    struct Request {
        std::vector<std::string> testDevices;
    };
    enum class Event {
        Loaded,
        FailedToLoad,
        Opening,
        FailedToShow,
        EarnedReward,
        Closed,
        LeavingApplication
    };
    using Listener = std::function<void(Event, std::string message)>;
    struct Size {
        int width, height; // a width of 0 means the screen's width
    };

    class Ad {
    public:
        virtual ~Ad() = default;
        virtual void Load(const Request& request) = 0;
    };
    class FullScreenAd : public Ad {
    public:
        virtual bool IsLoaded() const = 0;
        virtual void Show() = 0; // call it only once
    };
    class Banner : public Ad { // on the screen from its load until it is closed or destroyed
    public:
        virtual float HeightInPixels() const = 0;
    };

    virtual void Initialize(std::function<void(std::vector<Adapter>)> onCompleted) = 0;
    virtual void SetPauseOnBackground(bool) {}
    virtual std::unique_ptr<FullScreenAd> NewInterstitial(const std::string& id, Listener listener) = 0;
    virtual std::unique_ptr<FullScreenAd> NewRewarded(const std::string& id, Listener listener) = 0;
    virtual std::unique_ptr<Banner> NewBanner(const std::string& id, Size size, bool atBottom,
                                              Listener listener) = 0;
};

class TarvoSdk : public AdPlatform {
public:
    static TarvoSdk& Get();

    enum class Result { Failed, Skipped, Finished };
    struct Listener {
        std::function<void(std::string placement)> ready, start;
        // A load has failed. The message doesn't name the placement.
        std::function<void(std::string message)> error;
        std::function<void(std::string placement, Result)> finish;
    };
    struct ShowListener {
        std::function<void(std::string error, std::string message)> failure;
        std::function<void()> start, click;
        std::function<void(std::string state)> complete;
    };

    virtual void Initialize(const std::string& appId, bool testMode, bool perPlacementLoad) = 0;
    virtual std::string Version() const = 0;
    virtual void AddListener(Listener listener) = 0;
    virtual void Load(const std::string& placement) = 0;
    virtual bool IsReady(const std::string& placement) const = 0;
    virtual void Show(const std::string& placement, const ShowListener* listener = nullptr) = 0;
};
