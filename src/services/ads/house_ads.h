#pragma once
// The game's own two ad networks. Both show its short film.
#include "services/ads/ad_platforms.h"
#include "services/stand_in.h"
#include <set>

// Faults that a test can cause in each of the two networks.
struct HouseNetwork : StandIn {
    bool online = true;
    int failingLoads = 0, failingShows = 0; // how many of the next loads and shows fail
    bool reportsTwice = false;              // reports the end of each ad twice, as a real network may

protected:
    bool LoadFails();
    // False when the film can't be shown.
    bool Play(bool rewards, std::function<void(bool seenToTheEnd)> onEnd);
};

class HousePrimary final : public PrimarySdk, public HouseNetwork {
public:
    static HousePrimary& Instance();
    std::vector<Adapter> adapters{{"House", true}};

    bool Online() const override { return online; }
    void Initialize(std::function<void(std::vector<Adapter>)> onCompleted) override;
    std::unique_ptr<FullScreenAd> NewInterstitial(const std::string&, Listener listener) override;
    std::unique_ptr<FullScreenAd> NewRewarded(const std::string&, Listener listener) override;
    std::unique_ptr<Banner> NewBanner(const std::string&, Size size, bool atBottom,
                                      Listener listener) override;

private:
    class Film;
    class Strip;
    void Load(Listener listener, Action<> onLoaded);
};

class HouseTarvo final : public TarvoSdk, public HouseNetwork {
public:
    static HouseTarvo& Instance();

    bool Online() const override { return online; }
    void Initialize(const std::string&, bool, bool) override {}
    std::string Version() const override { return "house-1"; }
    void AddListener(Listener listener) override { listeners_.push_back(std::move(listener)); }
    void Load(const std::string& placement) override;
    bool IsReady(const std::string& placement) const override { return ready_.contains(placement); }
    void Show(const std::string& placement, const ShowListener* listener) override;

private:
    void Finish(const std::string& placement, Result result);
    std::vector<Listener> listeners_;
    std::set<std::string> ready_;
};
