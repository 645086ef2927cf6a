#include "liveops/login_popups.h"
#include "economy/reward_popup.h"
#include "ui/frames/special_trigger_system.h"

COMPONENT(LoginItem);
COMPONENT(LoginCollectionDisplayer);
COMPONENT(RookieLoginLayout);
COMPONENT(DailyLoginLayout);

void LoginItem::Show() {
    const LoginDayLook* wanted = Model.state == LoginDay::Claimable ? &claim
                                 : Model.state == LoginDay::Next    ? &next
                                 : Model.infor.day % 7 == 0         ? &weekly
                                                                    : &usual;
    const LoginDayLook& look = wanted->group ? *wanted : usual;
    for (const LoginDayLook* one : {&usual, &claim, &next, &weekly})
        if (one->group)
            one->group->SetActive(one == &look);
    const ItemClaim& reward = Model.infor.rewards[0];
    look.dayText->Set(Format("Day {0}", Model.infor.day));
    look.countText->Set(Format("x{0}", reward.amount));
    look.icon->picture = reward.GetItem()->icon;
    notify->SetActive(Model.state == LoginDay::Claimable);
    tick->SetActive(Model.state == LoginDay::Taken);
    content->alpha = Model.state == LoginDay::Taken ? 0.5f : 1;
    StopRoutines();
    if (timeRemainText && Model.state == LoginDay::Next)
        StartRoutine(CountDown());
}

Routine LoginItem::CountDown() {
    for (;; co_await RealSeconds(1))
        timeRemainText->Set(TimeText(SecondsToMidnight()));
}

void LoginCollectionDisplayer::OnNewRow(LoginItem& item) {
    if (Ref<ButtonBase> button = item.Get<ButtonBase>())
        button->onClick.Add(this, [this, &item] {
            if (item.Model.state == LoginDay::Claimable)
                onClaim();
        });
}

void LoginCollectionDisplayer::ShowDays(const LoginCalendar& calendar, size_t count) {
    std::vector<LoginDay> days;
    for (size_t i = 0; i < count; ++i) {
        const int ahead = int(i) - calendar.CurrentDay();
        days.push_back({ahead < 0              ? LoginDay::Taken
                        : ahead > 0            ? LoginDay::Later
                        : calendar.Claimable() ? LoginDay::Claimable
                                               : LoginDay::Next,
                        calendar.Days()[i]});
    }
    SetItems(std::move(days)).Show();
}

static void Take(LoginCalendar& calendar) {
    if (std::vector<ItemClaim> given = calendar.Claim(); !given.empty())
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
}

// ---- the first week ---------------------------------------------------------------------------------------

void RookieLoginLayout::OnCreate() {
    claimButton->onClick.Add(this, [this] {
        Take(*RookieLoginData::Instance());
        OnShow();
    });
}
void RookieLoginLayout::OnShow() {
    const RookieLoginData& calendar = *RookieLoginData::Instance();
    const LoginInfor& last = calendar.Days().back();
    const Ref<Item> gift = last.rewards[0].GetItem();
    SetTile("Welcome Gifts");
    days->ShowDays(calendar, calendar.Days().size() - 1);
    specialDay->Set(Format("Day {0}", last.day));
    specialDescription->Set(gift->description);
    specialIcon->picture = gift->icon;
    claimButton->SetState(calendar.Claimable());
}

void RookieLoginLayout::SpecialTrigger(Action<> onCompleted) {
    OpenItself<RookieLoginLayout>(RookieLoginData::Instance()->CanSpecialTrigger(), std::move(onCompleted));
}

// ---- four weeks more --------------------------------------------------------------------------------------

void DailyLoginLayout::OnCreate() {
    days->onClaim.Add(this, [this] {
        Take(*DailyLoginData::Instance());
        if (DailyLoginData::Instance()->IsComplete())
            Hide({}, true);
        else
            OnShow();
    });
}
void DailyLoginLayout::OnShow() {
    const DailyLoginData& calendar = *DailyLoginData::Instance();
    SetTile("Daily Gifts");
    days->ShowDays(calendar, calendar.Days().size());
}
// The first week's gifts come first.
void DailyLoginLayout::SpecialTrigger(Action<> onCompleted) {
    OpenItself<DailyLoginLayout>(RookieLoginData::Instance()->IsComplete() &&
                                     DailyLoginData::Instance()->CanSpecialTrigger(),
                                 std::move(onCompleted));
}
