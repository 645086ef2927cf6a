#include "app/game_data.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"

// Whoever can't save learns it at home after the first save that fails, not when an evening is lost. Who plays on all the
// same isn't told again before the game closes.
class SaveNotice : public Component {
public:
    FIELDS(Component)
    void OnStart() override { StartRoutine(Watch()); }

private:
    static inline bool told = false;

    Routine Watch() {
        for (;; co_await NextFrame())
            if (!told && GameData::IsUnsaved() && !PopupHUD::Instance()->GetFrameOnTop())
                Tell();
    }
    static void Tell() {
        told = true;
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
        told = false;
    }
};
COMPONENT(SaveNotice);
