/*
 * Implements both ad networks with the game's own film and banner. Loads report back later, and
 * fail while `failingLoads` is above 0; shows go through `HouseNetwork::Play`, which opens the
 * popup and hands its end to the listeners. In the primary network each ad has its own listener,
 * while the backup network tells all its listeners and keeps the loaded placements in `ready_`.
 */
#include "services/ads/house_ads.h"
#include "engine/draw/screen.h"
#include "services/ads/house_video.h"
#include "ui/frames/layers.h"

PrimarySdk& PrimarySdk::Get() { return HousePrimary::Instance(); }
TarvoSdk& TarvoSdk::Get() { return HouseTarvo::Instance(); }

static constexpr const char *kNoFill = "no ad is available", *kCantShow = "the film can't be shown";

// Lowers `count` by one; false if it is 0 already.
static bool Spend(int& count) {
    if (count <= 0)
        return false;
    --count;
    return true;
}

bool HouseNetwork::LoadFails() { return Spend(failingLoads); }

bool HouseNetwork::Play(bool rewards, std::function<void(bool)> onEnd) {
    // `Spend` comes first, so a planned failure is used up even if the popup couldn't have opened
    // anyway. Only one film plays at a time; a second show fails while the popup is active.
    if (Spend(failingShows) || !PopupHUD::Initialized() ||
        PopupHUD::Instance()->GetActiveFrame<HouseVideoPopup>())
        return false;
    auto film = PopupHUD::Instance()->Show<HouseVideoPopup>();
    film->promise->SetActive(rewards);
    film->onEnd = [this, onEnd](bool seen) {
        // The lambda refers to `seen` by reference, so `Report` must run it before it returns. The
        // same holds for the other calls of `Report` here.
        for (int report = 0; report < (reportsTwice ? 2 : 1); ++report)
            Report([&] { onEnd(seen); });
    };
    return true;
}

// ---- the primary network ----------------------------------------------------------------------------------

class HousePrimary::Film final : public FullScreenAd {
public:
    Film(Listener listener, bool rewards) : listener_(std::move(listener)), rewards_(rewards) {}

    void Load(const Request&) override {
        Instance().Load(listener_, [loaded = loaded_] { *loaded = true; });
    }
    bool IsLoaded() const override { return *loaded_; }
    void Show() override {
        *loaded_ = false;
        // The callback holds copies and not `this`, because the owner may replace this ad while
        // the popup still has to report. A rewarded film seen to its end sends `EarnedReward` and
        // then `Closed`; a skipped one sends only `Closed`.
        bool plays = Instance().Play(rewards_, [listener = listener_, rewards = rewards_](bool seen) {
            if (seen && rewards)
                listener(Event::EarnedReward, {});
            listener(Event::Closed, {});
        });
        Instance().Report(
            [&] { plays ? listener_(Event::Opening, {}) : listener_(Event::FailedToShow, kCantShow); });
    }

private:
    Listener listener_;
    bool rewards_;
    // Shared, because a load may take longer than the ad exists.
    std::shared_ptr<bool> loaded_ = std::make_shared<bool>();
};

class HousePrimary::Strip final : public Banner {
public:
    Strip(Size size, bool atBottom, Listener listener)
        : listener_(std::move(listener)), height_(float(size.height)) {
        view_ = Copy(LoadTemplate<HouseBanner>("ui/house-banner"));
        view_->object.KeepAcrossScenes();
        view_->Place({float(size.width), height_}, atBottom);
        // `this` stays valid here because the destructor removes the view together with the strip.
        view_->onClosed = [this] { Instance().Report([&] { listener_(Event::Closed, {}); }); };
    }
    ~Strip() override {
        if (view_)
            view_->object.Destroy();
    }
    // `HouseBanner::Show` is passed as `onLoaded`, so the strip is turned on just before `Loaded`
    // is reported, and not at all if the load fails.
    void Load(const Request&) override { Instance().Load(listener_, {view_.Find(), &HouseBanner::Show}); }
    float HeightInPixels() const override {
        // Converts points to pixels: 50 points on a screen 1080 pixels wide give 50 * 1080 / 360 =
        // 150.
        return height_ * float(Screen::Width()) / HouseBanner::kScreenWidth;
    }

private:
    Listener listener_;
    float height_;
    Ref<HouseBanner> view_;
};

HousePrimary& HousePrimary::Instance() {
    static auto& only = *new HousePrimary;
    return only;
}

void HousePrimary::Initialize(std::function<void(std::vector<Adapter>)> onCompleted) {
    // `adapters` is read when the report is made, so a change before then still counts.
    ReportLater([this, onCompleted] { onCompleted(adapters); });
}

void HousePrimary::Load(Listener listener, Action<> onLoaded) {
    Excutor::Schedule(
        [this, listener, onLoaded] {
            if (LoadFails())
                return Report([&] { listener(Event::FailedToLoad, kNoFill); });
            // Comes before the report, so that `IsLoaded` is already true when the listener hears
            // of the load.
            onLoaded();
            Report([&] { listener(Event::Loaded, {}); });
        },
        delay);
}

std::unique_ptr<PrimarySdk::FullScreenAd> HousePrimary::NewInterstitial(const std::string&,
                                                                        Listener listener) {
    return std::make_unique<Film>(std::move(listener), false);
}
std::unique_ptr<PrimarySdk::FullScreenAd> HousePrimary::NewRewarded(const std::string&, Listener listener) {
    return std::make_unique<Film>(std::move(listener), true);
}
std::unique_ptr<PrimarySdk::Banner> HousePrimary::NewBanner(const std::string&, Size size, bool atBottom,
                                                            Listener listener) {
    return std::make_unique<Strip>(size, atBottom, std::move(listener));
}

// ---- the backup network -----------------------------------------------------------------------------------

HouseTarvo& HouseTarvo::Instance() {
    static auto& only = *new HouseTarvo;
    return only;
}

void HouseTarvo::Load(const std::string& placement) {
    ReportLater([this, placement] {
        // Asked once per load and not once per listener: each call may use up one of the planned
        // failures, and all listeners must hear the same result.
        const bool fails = LoadFails();
        if (!fails)
            ready_.insert(placement);
        for (const Listener& listener : listeners_)
            fails ? listener.error(kNoFill) : listener.ready(placement);
    });
}

void HouseTarvo::Show(const std::string& placement, const ShowListener* listener) {
    // The load is used up even if the film then can't be shown; the placement needs a new `Load`
    // before it is ready again.
    ready_.erase(placement);
    // Copied, because the caller's listener may be a local variable that is gone long before the
    // film ends.
    std::optional<ShowListener> show = listener ? std::optional(*listener) : std::nullopt;
    // Only this placement name shows the promise of a reward; it must match the name that
    // `RewardedVideoTarvo` passes.
    const bool plays = Play(placement == "rewardedVideo", [this, placement, show](bool seen) {
        Finish(placement, seen ? Result::Finished : Result::Skipped);
        if (show)
            show->complete(seen ? "COMPLETED" : "SKIPPED");
    });
    Report([&] {
        // A failed show is reported in one way only: to the show listener if there is one,
        // otherwise to all listeners as `Failed`.
        if (!plays)
            return show ? show->failure("NOT_READY", kCantShow) : Finish(placement, Result::Failed);
        for (const Listener& each : listeners_)
            each.start(placement);
        if (show)
            show->start();
    });
}

void HouseTarvo::Finish(const std::string& placement, Result result) {
    for (const Listener& listener : listeners_)
        listener.finish(placement, result);
}
