/*
 * Shows the gift calendars as popups with one tile per day, and claims the current gift on a tap.
 * DaysOf() turns a calendar into a list of days with their states, and the tiles draw only from
 * this list. A tap leads to Take(), after which the list has to be built again, because it is a
 * snapshot that doesn't follow the calendar. LoginLayout also has it rebuilt when the day changes
 * while the popup is open.
 */
#include "liveops/login_popups.h"
#include "economy/reward_popup.h"
#include "liveops/home_badges.h"
#include "ui/frames/layers.h"

COMPONENT(DailyLoginItemItem);
COMPONENT(LoginRewardList);
COMPONENT(RookieLoginItemSpecial);
COMPONENT(LoginItem);
COMPONENT(LoginCollectionDisplayer);
COMPONENT(RookieLoginLayout);
COMPONENT(DailyLoginLayout);

static void PlayUntilTaken(TweenAnimation& anim, const LoginDay& day) {
    // A tile is drawn again after its gift was taken, when its animation may still be running, so
    // it is reset and not just left alone.
    if (day.state == LoginDay::Taken)
        anim.ResetState();
    else
        anim.Play();
}

void DailyLoginItemItem::Show() {
    countText->Set(Format("x{0}", Model.amount));
    icon->picture = Model.GetItem()->icon;
}

void LoginRewardList::Show() {
    // The base class comes first, because the loop below places the rows that it shows.
    CollectionDisplayer::Show();
    const float count = float(GetAllItem().size());
    for (size_t i = 0; i < GetAllItem().size(); ++i) {
        // Shrinks the entries only if they don't fit, and centres them. With a width of 300 and an
        // entry width of 120, three entries get the scale 300 / 360 = 0.83 and the positions -100,
        // 0 and 100. Two entries keep the scale 1 and stand at -75 and 75. With no entries the
        // loop doesn't run, so nothing is divided by 0.
        Rows()[i]->transform.SetLocalScale(std::min(width / (count * entryWidth), 1.0f));
        Rows()[i]->Get<Rect>()->SetAnchoredPosition({((float(i) + 0.5f) / count - 0.5f) * width, 0});
    }
}

void LoginItem::Show() {
    // The state goes before the weekly look: day 7 looks weekly while it is taken or still far
    // off, but not while it is claimable or next.
    const LoginDayLook* wanted = Model.state == LoginDay::Claimable ? &claim
                                 : Model.state == LoginDay::Next    ? &next
                                 : Model.infor.day % 7 == 0         ? &weekly
                                                                    : &usual;
    // A tile may lack some of the looks and then uses `usual`, so `usual` must have its texts and
    // rewards set in every tile.
    const LoginDayLook& look = wanted->group ? *wanted : usual;
    for (const LoginDayLook* one : {&usual, &claim, &next, &weekly})
        if (one->group)
            one->group->SetActive(one == &look);
    look.dayText->Set(Format("Day {0}", Model.infor.day));
    look.rewards->SetItems(Model.infor.rewards).Show();
    PlayUntilTaken(anim, Model);
    notify->SetActive(Model.state == LoginDay::Claimable);
    tick->SetActive(Model.state == LoginDay::Taken);
    content->alpha = Model.state == LoginDay::Taken ? 0.5f : 1;
    // Ends the countdown of an earlier state, for example when the tile was next and is now
    // claimable. CountDown() has no end of its own.
    StopRoutines();
    if (timeRemainText && Model.state == LoginDay::Next)
        StartRoutine(CountDown());
}

Routine LoginItem::CountDown() {
    for (;; co_await RealSeconds(1))
        timeRemainText->Set(TimeText(SecondsToMidnight()));
}

// Each day's tile is a button. A tap on it calls `claim` if the day's gift can be taken.
static void ClaimByTap(View<LoginDay>& tile, Action<> claim) {
    // The state is read at the time of the tap, because the tile gets new models after this
    // handler was added.
    tile.Get<ButtonBase>()->onClick.Add(&tile, [&tile, claim = std::move(claim)] {
        if (tile.Model.state == LoginDay::Claimable)
            claim();
    });
}

void LoginCollectionDisplayer::OnNewRow(LoginItem& item) {
    // `onClaim` is called only at the tap, so the popup may add its handler before or after the
    // rows are made.
    ClaimByTap(item, [this] { onClaim(); });
}

static std::vector<LoginDay> DaysOf(const LoginCalendar& calendar) {
    std::vector<LoginDay> days;
    for (size_t i = 0; i < calendar.Days().size(); ++i) {
        // With 2 gifts taken, days 0 and 1 are Taken, day 2 is Claimable, or Next if today's gift
        // is gone, and the rest are Later. In a complete calendar every day is Taken.
        const int ahead = int(i) - calendar.CurrentDay();
        days.push_back({ahead < 0              ? LoginDay::Taken
                        : ahead > 0            ? LoginDay::Later
                        : calendar.Claimable() ? LoginDay::Claimable
                                               : LoginDay::Next,
                        calendar.Days()[i]});
    }
    return days;
}

static void Take(LoginCalendar& calendar) {
    // Claim() returns an empty list for a second try on the same day, so a late tap opens no
    // popup.
    if (std::vector<ItemClaim> given = calendar.Claim(); !given.empty())
        PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
    HomeBadges::Gifts().onUpdate();
}

void LoginLayout::OnShow() {
    // Without this, showing the popup again could leave two routines drawing the same days.
    StopRoutines();
    StartRoutine(ShowEachDay());
}
Routine LoginLayout::ShowEachDay() {
    // Draws the days once and then only looks at the clock each second. When FollowClock() reports
    // a change, the days are drawn again, so a gift becomes claimable in a popup that stays open
    // past midnight.
    for (DayStamp today = DayStamp::Today();;) {
        ShowDays();
        while (!today.FollowClock())
            co_await RealSeconds(1);
    }
}

// ---- the first week ---------------------------------------------------------------------------------------

void RookieLoginItemSpecial::Show() {
    // ShowDays() has cut each day to one reward, so the first entry is the whole gift.
    const Ref<Item> gift = Model.infor.rewards[0].GetItem();
    dayText->Set(Format("Day {0}", Model.infor.day));
    descriptionText->Set(gift->description);
    icon->picture = gift->icon;
    notify->SetActive(Model.state == LoginDay::Claimable);
    frameSelected->SetActive(Model.state == LoginDay::Claimable);
    tick->SetActive(Model.state == LoginDay::Taken);
    PlayUntilTaken(anim, Model);
}

void RookieLoginLayout::OnCreate() {
    // The button, the tiles in the list and the special tile share this handler. The special tile
    // isn't part of `days`, so it needs its own connection.
    const Action<> claim = [this] {
        Take(*RookieLoginData::Instance());
        ShowDays();
    };
    claimButton->onClick.Add(this, claim);
    days->onClaim.Add(this, claim);
    ClaimByTap(*itemSpecial, claim);
}
void RookieLoginLayout::ShowDays() {
    const RookieLoginData& calendar = *RookieLoginData::Instance();
    std::vector<LoginDay> week = DaysOf(calendar);
    for (LoginDay& day : week)
        day.infor.rewards.resize(1); // the first week's calendar has room for one reward a day
    SetTile("Welcome Gifts");
    // The last day has its own large tile, so it is shown there and then removed from the list.
    // The calendar must have at least one day, since back() needs an element.
    itemSpecial->SetModel(week.back()).Show();
    week.pop_back();
    days->SetItems(std::move(week)).Show();
    claimButton->SetState(calendar.Claimable());
}

void RookieLoginLayout::SpecialTrigger() {
    // This check uses up the day's automatic opening, so it must not be called just to ask.
    if (RookieLoginData::Instance()->CanSpecialTrigger())
        PopupHUD::Instance()->Show<RookieLoginLayout>();
}

// ---- the next four weeks ----------------------------------------------------------------------------------

void DailyLoginLayout::OnCreate() {
    days->onClaim.Add(this, [this] {
        Take(*DailyLoginData::Instance());
        // Take() has already counted this gift, so after the last one the popup closes instead of
        // showing only taken days.
        if (DailyLoginData::Instance()->IsComplete())
            Hide();
        else
            ShowDays();
    });
}
void DailyLoginLayout::ShowDays() {
    SetTile("Daily Gifts");
    days->SetItems(DaysOf(*DailyLoginData::Instance())).Show();
}
// Opens by itself only after all gifts of the first week were taken.
void DailyLoginLayout::SpecialTrigger() {
    // The first week is checked first, so that an unfinished one doesn't use up this calendar's
    // opening for the day.
    if (RookieLoginData::Instance()->IsComplete() && DailyLoginData::Instance()->CanSpecialTrigger())
        PopupHUD::Instance()->Show<DailyLoginLayout>();
}
