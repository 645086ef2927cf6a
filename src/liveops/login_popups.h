#pragma once
#include "liveops/login_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

struct LoginDay {
    enum State { Taken, Claimable, Next, Later } state = Later; // Next: tomorrow
    LoginInfor infor{};
};

// One way to show a day and its gift.
struct LoginDayLook {
    Ref<Object> group;
    Ref<Text> dayText, countText;
    Ref<Image> icon;
    RECORD(group, dayText, countText, icon)
};

class LoginItem : public View<LoginDay> {
public:
    LoginDayLook usual, claim, next, weekly; // only the first is needed
    Ref<Text> timeRemainText;                // until the next
    Ref<Object> notify, tick;
    Ref<CanvasGroup> content;
    FIELDS(View<LoginDay>, usual, claim, next, weekly, timeRemainText, notify, tick, content)
    void Show() override;

private:
    Routine CountDown();
};

class LoginCollectionDisplayer : public CollectionDisplayer<LoginItem> {
public:
    FIELDS(CollectionDisplayer<LoginItem>)
    Event<> onClaim;
    void ShowDays(const LoginCalendar& calendar, size_t count);

protected:
    void OnNewRow(LoginItem& item) override;
};

// The first week. Its last day is a ship.
class RookieLoginLayout : public BasePopup {
public:
    Ref<LoginCollectionDisplayer> days;
    Ref<Text> specialDay, specialDescription;
    Ref<Image> specialIcon;
    Ref<ButtonExplorer> claimButton;
    FIELDS(BasePopup, days, specialDay, specialDescription, specialIcon, claimButton)
    void OnCreate() override;
    void SpecialTrigger(Action<> onCompleted) override;

protected:
    void OnShow() override;
};

class DailyLoginLayout : public BasePopup {
public:
    Ref<LoginCollectionDisplayer> days;
    FIELDS(BasePopup, days)
    void OnCreate() override;
    void SpecialTrigger(Action<> onCompleted) override;

protected:
    void OnShow() override;
};
