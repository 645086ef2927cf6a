#pragma once
#include "liveops/login_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

struct LoginDay {
    enum State { Taken, Claimable, Next, Later } state = Later; // Next: tomorrow
    LoginInfor infor{};
};

class LoginItem : public View<LoginDay> {
public:
    Ref<Text> dayText, countText, timeRemainText;
    Ref<Image> icon, card;
    Picture normalCard, selectedCard;
    Ref<Object> notify, tick;
    Ref<Object> claim, timeRemainClaim; // in a calendar without a button of its own
    Ref<CanvasGroup> content;
    FIELDS(View<LoginDay>, dayText, countText, timeRemainText, icon, card, normalCard, selectedCard, notify,
           tick, claim, timeRemainClaim, content)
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
