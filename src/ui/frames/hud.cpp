/*
 * Keeps a stack of open frames, with the top one last, and a second list of the frames it has
 * made, for reuse. Showing and hiding go through Frame::Show and Frame::Hide, which call back
 * OnFrameShowed and OnFrameHidden, and these two normally change the stack. A layer is registered
 * with HUDManager only while it is enabled, and gets the back key from there.
 */
#include "ui/frames/hud.h"
#include "app/player_facts.h"
#include "ui/frames/hud_manager.h"

HUD::HUD() { sortingLayer = "UI"; }

void HUD::OnEnable() { HUDManager::Add(*this); }
void HUD::OnDisable() { HUDManager::Remove(*this); }

void HUD::Back() {
    if (Ref<Frame> top = GetFrameOnTop();
        top && top->Noticed() && (Schooling::Current().BackKeyWorks() || top->AlwaysHandlesBack()))
        top->OnBack();
}

// ---- frames -----------------------------------------------------------------------------------------------

Ref<Frame> HUD::GetFrame(std::string_view name) {
    for (const Ref<Frame>& frame : loadedFrames_)
        if (frame->TypeName() == name)
            return frame;
    std::string path = "frames/" + std::string(name);
    Template<Frame> original = HasTemplate(path) ? LoadTemplate<Frame>(path) : nullptr;
    // The template must hold exactly this class, because Cast later turns the result into T
    // without a check.
    if (!original || original->TypeName() != name) {
        LogError(Format("[Frame] there is no assets/templates/{0}.json with a component '{1}'", path, name));
        return {};
    }
    original->object.SetActive(false); // so that its copy starts switched off
    loadedFrames_.push_back(Copy(original, &object));
    InitializeFrame(*loadedFrames_.back());
    return loadedFrames_.back();
}

void HUD::RequireFrame(const std::string& name) {
    if (!name.empty() && !HasTemplate("frames/" + name))
        throw BadData("there is no screen '" + name + "'");
}

// A set hud_ also marks the frame as initialised, so Show doesn't call this again.
void HUD::InitializeFrame(Frame& frame) {
    frame.object.SetActive(false);
    frame.hud_ = this;
    frame.OnInitialize();
}

bool HUD::ContainsActiveFrame(const Ref<Frame>& frame) const {
    return std::find(activeFrames_.begin(), activeFrames_.end(), frame) != activeFrames_.end();
}

void HUD::AddActiveFrame(const Ref<Frame>& frame) {
    if (!ContainsActiveFrame(frame))
        activeFrames_.push_back(frame);
}

// ---- the stack --------------------------------------------------------------------------------------------

Ref<Frame> HUD::Show(const Ref<Frame>& frame, const ShowOptions& how) {
    if (!frame || IsFrameOnTop(frame))
        return frame;
    if (!frame->hud_)
        InitializeFrame(*frame);
    std::string name(frame->object.name.Text());
    if (frame->hud_ != this) {
        LogWarning("[HUD] The trying to open a frame " + name +
                   " is not within the scope of the current hud " + std::string(TypeName()) + ".");
        return {};
    }
    // With A, B, C open, showing A leaves B, C here, and OnFrameShowed then adds A on top. Without
    // the removal, A would be in the stack twice.
    if (ContainsActiveFrame(frame)) {
        LogWarning("[HUD] The trying to open a frame " + name + " has been opened before.");
        std::erase(activeFrames_, frame);
    }
    // If both options are set, the top frame is hidden. Hiding it also resumes the frame under it.
    if (Ref<Frame> top = GetFrameOnTop()) {
        if (how.hideCurrent)
            top->Hide();
        else if (how.pauseCurrent)
            top->Pause();
    }
    frame->Show(how.onCompleted, how.instant);
    return frame;
}

void HUD::OnFrameShowed(Frame& frame) {
    if (IsFrameOnTop(&frame))
        return;
    frame.object.SetLastSibling();
    activeFrames_.push_back(&frame);
}

void HUD::OnFrameHidden(Frame& frame) {
    // This must be asked before the frame leaves the stack. Closing a frame further down doesn't
    // resume the top one.
    bool wasOnTop = IsFrameOnTop(&frame);
    std::erase(activeFrames_, Ref<Frame>(&frame));
    if (wasOnTop && !activeFrames_.empty())
        activeFrames_.back()->Resume();
}

bool HUD::IsOpen(const Ref<Frame>& frame) const {
    // A null frame gives false without a warning, so Hide() on an empty layer does nothing.
    if (frame && !ContainsActiveFrame(frame))
        LogWarning("[HUD] The frame " + std::string(frame->object.name.Text()) +
                   " has not been opened before.");
    return frame && ContainsActiveFrame(frame);
}

void HUD::Hide(const Ref<Frame>& frame, Action<> onCompleted, bool instant) {
    if (IsOpen(frame))
        frame->Hide(std::move(onCompleted), instant);
}

void HUD::Pause(const Ref<Frame>& frame, Action<> onCompleted, bool instant) {
    if (IsOpen(frame))
        frame->Pause(std::move(onCompleted), instant);
}

void HUD::Resume(const Ref<Frame>& frame, Action<> onCompleted, bool instant) {
    if (IsOpen(frame))
        frame->Resume(std::move(onCompleted), instant);
}

// Calls `call` for each open frame, from top to bottom. `call` may close other frames, so the index is
// checked each time.
template <class F> size_t HUD::EachDown(F call) {
    size_t count = activeFrames_.size();
    for (size_t i = count; i-- > 0;)
        if (i < activeFrames_.size())
            call(*activeFrames_[i]);
    return count;
}

size_t HUD::HideAll() {
    return EachDown([](Frame& frame) { frame.Hide({}, true); });
}
size_t HUD::PauseAll() {
    return EachDown([](Frame& frame) { frame.Pause({}, true); });
}
size_t HUD::ResumeAll() {
    return EachDown([](Frame& frame) { frame.Resume({}, true); });
}

void HUD::ShowAlone(const Ref<Frame>& frame) {
    // The stack is emptied first, so that OnFrameHidden finds no frame to resume while the others
    // close.
    std::vector<Ref<Frame>> others = std::exchange(activeFrames_, {});
    const bool wasOpen = std::erase(others, frame);
    // With three others, index 2 closes with its animation, because 3 < 3 is false. Indexes 1 and
    // 0 close at once.
    for (size_t i = others.size(); i-- > 0;)
        others[i]->Hide({}, i + 1 < others.size());
    if (!wasOpen) {
        Show(frame);
        return;
    }
    // The open frame wasn't hidden, so it only goes back into the stack, and resumes if it was
    // paused.
    AddActiveFrame(frame);
    frame->Resume();
}

void HUD::HideDownTo(bool (*stop)(Frame& frame)) {
    bool found = false;
    // After the match, `found` makes the remaining calls do nothing, so the frames below it stay
    // as they are.
    EachDown([&](Frame& frame) {
        if (found)
            return;
        if ((found = stop(frame)))
            frame.Resume();
        else
            frame.Hide({}, true);
    });
}
