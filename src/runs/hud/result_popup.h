#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/progress_fill_amount_base.h"

class ItemCollectionDisplayer;

// What a run of the campaign or the endless mode brought: victory, defeat or a score, the account's experience,
// and all that was picked up, one after the other. A tap shows the rest at once, the next one closes.
class ResultPopup : public BasePopup {
public:
    Ref<Object> headerWin, headerLose, infinityGroup;
    Ref<Text> txtReachLevel, currentScoreText, highScroreText, txtLevlProgress;
    Ref<ProgressFillAmountBase> levelBar;
    Ref<Image> menuReward; // behind the items
    Ref<ItemCollectionDisplayer> itemCollection;
    Ref<Object> txtTapContinue;
    float delayShowHeader = 0.3f, delayShowLevelBar = 0.5f, delayShowItems = 0.3f, deltaShowItems = 0.1f,
          delayTapEnd = 0.5f;
    bool hasAdvert = true; // when it is closed
    FIELDS(BasePopup, headerWin, headerLose, infinityGroup, txtReachLevel, currentScoreText, highScroreText,
           txtLevlProgress, levelBar, menuReward, itemCollection, txtTapContinue, delayShowHeader,
           delayShowLevelBar, delayShowItems, deltaShowItems, delayTapEnd, hasAdvert)

    ResultPopup& SetWin(bool isWin);
    ResultPopup& SetWave(int zoneIndex, int waveIndex);      // both from 0
    ResultPopup& InfinitySetContent(int score, int highest); // in place of both
    void OnCloseButtonClicked() override;

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }
    virtual void ListItems(size_t count);

private:
    Routine ShowStepByStep();
    Routine ShowLevels();
    Routine ShowItems();
    Routine TapEnd();
    void ShowAll();

    void AddExp(); // once
    void ShowLevel(int level);
    Ref<Object> header_;
    bool isWin_ = false, isAddExp_ = false, isSkiped_ = false;
};
