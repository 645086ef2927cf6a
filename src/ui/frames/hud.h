#pragma once
// A layer of screens: a stack of open frames, of which the player uses the top one. The layer with the
// highest `order` is drawn on top, and gets the back key first.
#include "foundation/singleton.h"
#include "ui/frames/frame.h"

struct ShowOptions {
    Action<> onCompleted{};
    bool instant = false; // set it when the frame replaces one that was closed without an animation
    bool hideCurrent = false, pauseCurrent = false; // what happens to the frame that is on top now
};

class HUD : public Canvas {
public:
    HUD();
    FIELDS(Canvas)

    // For example Show<ShipPanel>({.pauseCurrent = true}). Does nothing if the frame is on top already.
    template <class T> Ref<T> Show(const ShowOptions& how = {}) { return Cast<T>(Show(GetFrame<T>(), how)); }
    Ref<Frame> Show(const Ref<Frame>& frame, const ShowOptions& how = {});
    Ref<Frame> Show(std::string_view name, const ShowOptions& how = {}) { return Show(GetFrame(name), how); }

    // Only open frames can be hidden, paused and resumed. Hiding the top frame resumes the frame under it.
    template <class T> void Hide(Action<> onCompleted = {}, bool instant = false) {
        Hide(GetActiveFrame<T>(), std::move(onCompleted), instant);
    }
    void Hide(const Ref<Frame>& frame, Action<> onCompleted = {}, bool instant = false);
    void Hide() { Hide(GetFrameOnTop()); }
    void Pause(const Ref<Frame>& frame, Action<> onCompleted = {}, bool instant = false);
    void Resume(const Ref<Frame>& frame, Action<> onCompleted = {}, bool instant = false);
    // These three functions play no animation, begin with the top frame, and return how many frames were
    // open.
    size_t HideAll();
    size_t PauseAll();
    size_t ResumeAll();
    // Shows `frame`, and closes all others. The top one closes with its animation, the others at once.
    void ShowAlone(const Ref<Frame>& frame);
    // Hides all frames above the topmost T. If no T is open, hides all frames and opens a T.
    template <class T> void HideTo() {
        HideDownTo([](Frame& frame) { return As<T>(frame) != nullptr; });
        Show<T>();
    }

    // Returns the open T. If no T is open, returns GetFrame<T>().
    template <class T> Ref<T> Get() {
        Ref<T> open = GetActiveFrame<T>();
        return open ? open : GetFrame<T>();
    }
    // Returns the frame of the class T, not of a derived class. The frame is made at its first use.
    template <class T> Ref<T> GetFrame() { return Cast<T>(GetFrame(ClassName(&typeKey<T>))); }
    // Finds a frame by the name of its class, for code that can't include the class's header.
    Ref<Frame> GetFrame(std::string_view name);
    // Throws BadData if there is no screen with this name. An empty name is allowed. Call it in the Check of
    // a class that has a screen's name as a field.
    static void RequireFrame(const std::string& name);
    template <class T> Ref<T> GetActiveFrame() const { // the open T that was opened first, or null
        for (const Ref<Frame>& frame : activeFrames_)
            if (T* found = As<T>(*frame))
                return found;
        return {};
    }
    Ref<Frame> GetFrameOnTop() const { return activeFrames_.empty() ? nullptr : activeFrames_.back(); }
    template <class T> Ref<T> GetFrameOnTop() const {
        Ref<Frame> top = GetFrameOnTop();
        return top ? As<T>(*top) : nullptr;
    }
    bool IsFrameOnTop(const Ref<Frame>& frame) const { return frame && GetFrameOnTop() == frame; }
    bool ContainsActiveFrame(const Ref<Frame>& frame) const;
    const std::vector<Ref<Frame>>& GetActiveFrames() const { return activeFrames_; } // the top one is last
    void AddActiveFrame(const Ref<Frame>& frame); // for a frame that is open, but wasn't opened by this layer

    virtual void Back(); // handles the back key
    virtual bool HandlesBack() const { return !activeFrames_.empty(); }

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Frame;
    template <class T> static Ref<T> Cast(const Ref<Frame>& frame) {
        return frame ? static_cast<T*>(frame.Find()) : nullptr;
    }
    void InitializeFrame(Frame& frame);
    void OnFrameShowed(Frame& frame);
    void OnFrameHidden(Frame& frame);
    bool IsOpen(const Ref<Frame>& frame) const; // logs a warning if the frame isn't open
    void HideDownTo(bool (*stop)(Frame& frame));
    template <class F> size_t EachDown(F call);

    std::vector<Ref<Frame>> activeFrames_, loadedFrames_;
};

// A layer that exists once in its scene: PopupHUD::Instance().
template <class T> using HUDOf = SingletonBind<T, HUD>;
