#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/progress_fill_amount_base.h"

class ItemCollectionDisplayer;

// What a run of the campaign or the endless mode brought: victory or defeat, the account's experience, and all that was
// picked up, one after the other. A tap shows the rest at once, the next one closes.
class ResultPopup : public BasePopup {
public:
    Ref<Object> headerWin, headerLose;
    Ref<Text> txtReachLevel, txtLevlProgress;
    Ref<ProgressFillAmountBase> levelBar;
    Ref<ItemCollectionDisplayer> itemCollection;
    Ref<Object> txtTapContinue;
    float delayShowHeader = 0.2f, delayShowLevelBar = 0.8f, delayShowItems = 0.3f, deltaShowItems = 0.12f,
          delayTapEnd = 0.3f;
    FIELDS(BasePopup, headerWin, headerLose, txtReachLevel, txtLevlProgress, levelBar, itemCollection,
           txtTapContinue, delayShowHeader, delayShowLevelBar, delayShowItems, deltaShowItems, delayTapEnd)

    ResultPopup& SetWin(bool isWin);
    ResultPopup& SetWave(int zoneIndex, int waveIndex); // both from 0
    void OnCloseButtonClicked() override;

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }

private:
    Routine Story();
    void AddExp(); // once
    void ShowLevel(int level);
    void ShowItems(size_t count);
    bool isWin_ = false, isAddExp_ = false, isSkiped_ = false;
};
