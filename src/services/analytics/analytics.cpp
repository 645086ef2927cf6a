/*
 * Sends events to two analytics back ends and holds them back until each has started. The first
 * use of a wrapper creates its bootstrap, which starts the back end. When that succeeds, the
 * bootstrap opens its queue, which runs the wrapper's start call, and this in turn opens the
 * wrapper's own queue and sends the kept events in order. CallsOnAvailable has no lock, so its
 * calls belong on the main thread.
 */
#include "services/analytics/analytics.h"
#include "foundation/excutor.h"

void CallsOnAvailable::Run(std::function<void()> call) {
    if (!call)
        return;
    if (available_)
        call();
    else
        waiting_.push_back(std::move(call));
}

// The flag is set first, so a call made from inside a kept call runs at once instead of joining
// the queue. The exchange empties the queue before the loop, so the vector can't change while it
// is walked, and a second Open() doesn't repeat old calls.
void CallsOnAvailable::Open() {
    available_ = true;
    for (const auto& call : std::exchange(waiting_, {}))
        call();
}

// ---- app analytics ----------------------------------------------------------------------------------------

VelApp& VelApp::Instance() {
    // The object is never deleted, so callbacks that hold `this` stay valid until the process
    // ends. The other Instance() methods here do the same.
    static auto& only = *new VelApp;
    return only;
}

// The back end answers on another thread. The answer is passed to the main thread, which may be adding an
// event at that moment.
VelApp::VelApp() {
    AppAnalyticsSdk::Get().CheckAndFixDependencies(
        [this](AppAnalyticsSdk::Status status) { Excutor::Schedule([this, status] { OnChecked(status); }); });
}

void VelApp::OnChecked(const AppAnalyticsSdk::Status& status) {
    // After a failure the queue stays closed, so no module is started.
    if (status.code != 0)
        return LogError("[APP] Could not resolve all dependencies: " + status.name);
    // Collection must be on before Open(), because Open() sends the kept events straight away, and
    // HouseAppAnalytics drops whatever arrives while collection is off.
    AppAnalyticsSdk::Get().EnableCollection();
    LogDetail("[APP] OnAppAnalyticsAvailable");
    initOnAvailable_.Open();
}

VelAppAnalytics& VelAppAnalytics::Instance() {
    static auto& only = *new VelAppAnalytics;
    return only;
}

VelAppAnalytics::VelAppAnalytics() {
    VelApp::Instance().InitModule([this] { callOnAvailable_.Open(); });
}

void VelAppAnalytics::LogEvent(const std::string& name, const ParameterBuilder& builder) {
    // The texts are built now and copied into the call, because the call may run long after the
    // caller's builder is gone.
    const ParameterBuilder::Texts parameters = builder.BuildAppAnalytics();
    LogDetail(Format("[APP] Event: {0}, paraCount={1}", name, parameters.size()));
    callOnAvailable_.Run([name, parameters] { AppAnalyticsSdk::Get().LogEvent(name, parameters); });
}

// ---- social events ----------------------------------------------------------------------------------------

VelSocial& VelSocial::Instance() {
    static auto& only = *new VelSocial;
    return only;
}

VelSocial::VelSocial() {
    StartOrActivate();
    Application::onFocus.Add([](bool gained) {
        if (gained)
            Instance().StartOrActivate();
    });
}

void VelSocial::StartOrActivate() {
    // Once the SDK has started, a return to the game only reports another activation. Before that,
    // Activate waits for the SDK's answer.
    if (SocialSdk::Get().IsInitialized())
        return Activate();
    SocialSdk::Get().Init([this] {
        LogDetail("[SOCIAL] Initialized");
        Activate();
    });
}

void VelSocial::Activate() {
    // The activation is reported before the queue opens, so at the first start it comes ahead of
    // the kept events. Later calls find the queue open and empty, and then Open() changes nothing.
    SocialSdk::Get().ActivateApp();
    callOnAvailable_.Open();
}

VelSocialAnalytics& VelSocialAnalytics::Instance() {
    static auto& only = *new VelSocialAnalytics;
    return only;
}

VelSocialAnalytics::VelSocialAnalytics() {
    VelSocial::Instance().InitModule([this] { callOnAvailable_.Open(); });
}

void VelSocialAnalytics::LogEvent(const std::string& name, const ParameterBuilder& builder) {
    const ParameterBuilder::Map& parameters = builder.Parameters();
    LogDetail(Format("[SOCIAL] {0}[{1}] value=null, paraCount={2}",
                     callOnAvailable_.Available() ? "" : "Not available yet! Push to callback: ", name,
                     parameters.size()));
    // The capture copies the map, although `parameters` is a reference, so a kept event doesn't
    // depend on the builder. The empty braces mean that the event has no value.
    callOnAvailable_.Run([name, parameters] { SocialSdk::Get().LogAppEvent(name, {}, parameters); });
}
