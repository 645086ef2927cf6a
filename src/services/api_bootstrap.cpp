#include "services/ads_manager.h"
#include "services/tracking.h"

// Starts the analytics back ends and the ad networks at the launch, before a screen needs them.
class ApiBootstrap : public Component {
public:
    bool preloadAnalytics = true;
    bool preloadAds = true; // if false, there are no ads until something calls AdsManager::Instance()
    FIELDS(Component, preloadAnalytics, preloadAds)

    void OnCreate() override {
        if (preloadAnalytics)
            Tracking::Preload();
        if (preloadAds)
            AdsManager::Instance();
    }
};
COMPONENT(ApiBootstrap);
