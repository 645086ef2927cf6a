#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/progress_fill_amount_base.h"

class ItemCollectionDisplayer;

// What a run of the campaign or the endless mode brought: victory, defeat or a score, the account's experience,
// and all that was picked up, one after the other. A tap shows the rest at once, the next one closes.
class ResultPopup : public BasePopup {
public:
    Need<Object> headerWin, headerLose, infinityGroup;
    Need<Text> txtReachLevel, currentScoreText, highScroreText, txtLevlProgress;
    Need<ProgressFillAmountBase> levelBar;
    Need<Image> menuReward; // behind the items
    Need<ItemCollectionDisplayer> itemCollection;
    Need<Object> txtTapContinue;
    float delayShowHeader = 0.3f, delayShowLevelBar = 0.5f, delayShowItems = 0.3f, deltaShowItems = 0.1f,
          delayTapEnd = 0.5f;
    FIELDS(BasePopup, headerWin, headerLose, infinityGroup, txtReachLevel, currentScoreText, highScroreText,
           txtLevlProgress, levelBar, menuReward, itemCollection, txtTapContinue, delayShowHeader,
           delayShowLevelBar, delayShowItems, deltaShowItems, delayTapEnd)

    ResultPopup& SetWin(bool isWin);
    ResultPopup& SetWave(int zoneIndex, int waveIndex); // both from 0
    ResultPopup& InfinitySetContent(int point);         // the endless header, in place of victory or defeat
    void AddExp();                                      // the account's, for this run: once
    void OnCloseButtonClicked() override;

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }
    virtual int GearRank(int) const { return 0; } // of the gear with that id; pickups have the lowest
    void ShowAll();

private:
    Routine ShowStepByStep();
    Routine ShowLevels();
    Routine ShowItems();
    Routine TapEnd();

    void ShowLevel(int level);
    void ListItems(size_t count, int coinBonus = 0);
    void ListAllItems(); // the coins now include the bonus that the run's end has paid
    void SetFrameGear();
    Ref<Object> header_;
    bool isWin_ = false, isAddExp_ = false, isSkiped_ = false;
};

// The result of a daily mode. A tap closes it at once and no advert follows; only the back key shows the rest first.
class DailyResultPopup : public ResultPopup {
public:
    FIELDS(ResultPopup)
    void OnCloseButtonClicked() override { BasePopup::OnCloseButtonClicked(); }
    void OnBack() override;

private:
    bool wasBackPressed_ = false;
};
