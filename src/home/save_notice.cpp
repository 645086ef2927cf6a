#include "app/game_data.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

// Tells the player at home as soon as a save has failed, so that he doesn't lose a whole evening. It tells
// him only once; the next warning comes when he closes the game. It waits while touches are blocked, because
// home is still opening then, and the day's gift would open over it.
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
