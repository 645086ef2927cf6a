#pragma once
#include "liveops/login_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

struct LoginDay {
    enum State { Taken, Claimable, Next, Later } state = Later; // Next: can be taken tomorrow
    LoginInfor infor{};
};

class DailyLoginItemItem : public View<ItemClaim> {
public:
    Need<Text> countText;
    Need<Image> icon;
    FIELDS(View<ItemClaim>, countText, icon)
    void Show() override;
};

// Shows a day's rewards side by side, smaller if they don't fit at full size.
class LoginRewardList : public CollectionDisplayer<DailyLoginItemItem> {
public:
    float width = 200, entryWidth = 140; // the width of the whole list, and of one reward at full size
    FIELDS(CollectionDisplayer<DailyLoginItemItem>, width, entryWidth)
    void Show() override;
};

// A group of objects that shows a day's number and its gift.
struct LoginDayLook {
    Ref<Object> group;
    Need<Text> dayText;
    Need<LoginRewardList> rewards;
    RECORD(group, dayText, rewards)
};

class LoginItem : public View<LoginDay> {
public:
    LoginDayLook usual, claim, next, weekly; // all are optional except `usual`
    Ref<Text> timeRemainText;                // optional: the time until the next gift
    Need<Object> notify, tick;
    Need<CanvasGroup> content;
    TweenAnimation anim; // plays until the gift is taken
    FIELDS(View<LoginDay>, usual, claim, next, weekly, timeRemainText, notify, tick, content, anim)
    void Show() override;

private:
    Routine CountDown();
};

class LoginCollectionDisplayer : public CollectionDisplayer<LoginItem> {
public:
    FIELDS(CollectionDisplayer<LoginItem>)
    Event<> onClaim;

protected:
    void OnNewRow(LoginItem& item) override;
};

// The first week's last day, whose gift is a ship.
class RookieLoginItemSpecial : public View<LoginDay> {
public:
    Need<Text> dayText, descriptionText;
    Need<Image> icon;
    Need<Object> notify, tick, frameSelected;
    TweenAnimation anim; // plays until the gift is taken
    FIELDS(View<LoginDay>, dayText, descriptionText, icon, notify, tick, frameSelected, anim)
    void Show() override;
};

// Shows a calendar. If it stays open over midnight, it offers the next gift.
class LoginLayout : public BasePopup {
public:
    FIELDS(BasePopup)

protected:
    void OnShow() override;
    virtual void ShowDays() = 0;

private:
    Routine ShowEachDay();
};

class RookieLoginLayout : public LoginLayout {
public:
    Need<LoginCollectionDisplayer> days;
    Need<RookieLoginItemSpecial> itemSpecial;
    Need<ButtonExplorer> claimButton;
    FIELDS(LoginLayout, days, itemSpecial, claimButton)
    void OnCreate() override;
    void SpecialTrigger() override;

protected:
    void ShowDays() override;
};

class DailyLoginLayout : public LoginLayout {
public:
    Need<LoginCollectionDisplayer> days;
    FIELDS(LoginLayout, days)
    void OnCreate() override;
    void SpecialTrigger() override;

protected:
    void ShowDays() override;
};
