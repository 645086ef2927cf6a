#pragma once
#include "ui/frames/base_popup.h"
#include "ui/widgets/progress_fill_amount_base.h"

class ItemCollectionDisplayer;

// The result of a run: victory, defeat or a score, the account's experience, and all that the ship has picked
// up. These parts appear one after another. The first tap shows everything, and the second tap closes the
// popup.
class ResultPopup : public BasePopup {
public:
    Need<Object> headerWin, headerLose, infinityGroup;
    Need<Text> txtReachLevel, currentScoreText, highScroreText, txtLevlProgress;
    Need<ProgressFillAmountBase> levelBar;
    Need<Image> menuReward; // the panel behind the items
    Need<ItemCollectionDisplayer> itemCollection;
    Need<Object> txtTapContinue;
    float delayShowHeader = 0.3f, delayShowLevelBar = 0.5f, delayShowItems = 0.3f, deltaShowItems = 0.1f,
          delayTapEnd = 0.5f;
    FIELDS(BasePopup, headerWin, headerLose, infinityGroup, txtReachLevel, currentScoreText, highScroreText,
           txtLevlProgress, levelBar, menuReward, itemCollection, txtTapContinue, delayShowHeader,
           delayShowLevelBar, delayShowItems, deltaShowItems, delayTapEnd)

    ResultPopup& SetWin(bool isWin);
    ResultPopup& SetWave(int zoneIndex, int waveIndex); // both indices are counted from 0
    // Shows the points of an endless run in place of victory or defeat.
    ResultPopup& InfinitySetContent(int point);
    void AddExp(); // gives the account the run's experience, only once
    void OnCloseButtonClicked() override;

protected:
    void OnShow() override;
    void OnHide() override { StopRoutines(); }
    // The rank of the gear with that id. Gear from pickups has the lowest rank.
    virtual int GearRank(int) const { return 0; }
    void ShowAll();

private:
    Routine ShowStepByStep();
    Routine ShowLevels();
    Routine ShowItems();
    Routine TapEnd();

    void ShowLevel(int level);
    void ListItems(size_t count, int coinBonus = 0);
    void ListAllItems(); // the listed coins include the run's coin bonus
    void SetFrameGear();
    Ref<Object> header_;
    bool isWin_ = false, isAddExp_ = false, isSkiped_ = false;
};

// The result of a daily mode. A tap closes it at once, and no advert follows. The first press of the back key
// only shows the items that haven't appeared yet.
class DailyResultPopup : public ResultPopup {
public:
    FIELDS(ResultPopup)
    void OnCloseButtonClicked() override { BasePopup::OnCloseButtonClicked(); }
    void OnBack() override;

private:
    bool wasBackPressed_ = false;
};
