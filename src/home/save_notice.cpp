#include "app/game_data.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

// Tells the player at home that saving has failed. He sees this message only once, unless he presses "Try
// again" and saving fails again. While home is opening, touches are blocked and the message waits.
class SaveNotice : public Component {
public:
    FIELDS(Component)
    void OnStart() override { StartRoutine(Watch()); }

private:
    static inline bool told_ = false;

    Routine Watch() {
        for (;; co_await NextFrame())
            if (!told_ && GameData::IsUnsaved() && Pointer::Enabled() &&
                !PopupHUD::Instance()->GetFrameOnTop())
                Tell();
    }
    static void Tell() {
        told_ = true;
        PopupHUD::Instance()->ShowConfirm(
            {.title = "Not saved",
             .content = "Your progress can't be saved.\nIs the disk full or locked?",
             .confirm = "Try again",
             .cancel = "Play on",
             .onConfirm = &SaveNotice::TryAgain,
             .isChoice = true});
    }
    static void TryAgain() {
        GameData::Save();
        told_ = false;
    }
};
COMPONENT(SaveNotice);
