/*
 * Decides when the two offers start, end and open, and runs their popups and the gear offer's
 * button. Once the button is enabled, it calls Renew every second, and this begins and ends the
 * gear offer; Take calls Renew again before it claims. Each offer also has a flag that asks for
 * its popup, and CanSpecialTrigger clears it when the popup may open. Those flags aren't saved,
 * but the times, the offered gear and the day of the last resource popup are.
 */
#include "hangar/timed_offers.h"
#include "economy/item_view.h"
#include "economy/reward_popup.h"
#include "hangar/gear_inventory.h"
#include "ui/frames/layers.h"

ASSET(IapPackData);
SAVED(IapPackData, "iap");
COMPONENT(SmartOfferButton);
COMPONENT(SmartOfferPopup);
COMPONENT(ResourcesPackPopup);

static constexpr int64_t day = 86400;
static int64_t Now() { return int64_t(Calendar::SecondsSinceYearOne()); }

// ---- the third piece of gear ------------------------------------------------------------------------------

// Corrects the times if the clock was set back. Otherwise the offer would last too long, and the next offer
// would come too late.
void SmartOfferData::CutToNow() {
    // With timeOff at 3, a next offer that seems 13 days away, because the clock went back 10
    // days, comes down to 3 days away.
    timeStart_ = std::clamp<int64_t>(timeStart_, 0, Now());
    nextTimeAppear_ = std::min(nextTimeAppear_, Now() + timeOff * day);
}

bool SmartOfferData::Renew() {
    CutToNow();
    // Ends the offer when it has lasted a day, or when it is time for the next offer.
    if (Now() > nextTimeAppear_ || Now() > timeStart_ + day)
        active_ = bought_ = false;
    // When Begin fails, the next time stays in the past, so each later call tries again until the
    // player has a fitting piece of gear.
    return active_ || (Now() > nextTimeAppear_ && Begin());
}

bool SmartOfferData::Begin() {
    Gear wanted = GearInventory::Instance()->GearEquipCanCombo();
    // Rank 1 becomes Common, which is 0 in the enum, and rank 4 becomes Legend. Rank 0 would give
    // -1, which is no type.
    if (!wanted || wanted->currentRank < 1)
        return false;
    offerType_ = SmartOfferType(wanted->currentRank - 1);
    auto offer = std::ranges::find(packs, offerType_, &SmartOfferInfo::type);
    if (offer == packs.end())
        return false;
    offer->reward.id = wanted->id;
    timeStart_ = Now();
    nextTimeAppear_ = Now() + timeOff * day;
    active_ = true;
    return true;
}

const SmartOfferInfo* SmartOfferData::GetOfferData() const {
    auto offer = std::ranges::find(packs, offerType_, &SmartOfferInfo::type);
    return offer == packs.end() ? nullptr : &*offer;
}

double SmartOfferData::SecondsLeft() const { return double(timeStart_ + timeLimit * day - Now()); }

// Uses the state that the last Renew left, and doesn't renew the offer itself. Without an active
// offer the flag stays set, so the popup can still open during a later one.
bool SmartOfferData::CanSpecialTrigger() {
    if (!active_ || SecondsLeft() < 0 || !appearing_)
        return false;
    appearing_ = false;
    return true;
}

void SmartOfferData::ClaimReward() {
    const SmartOfferInfo& offer = *GetOfferData();
    bought_ = true;
    active_ = false;
    nextTimeAppear_ = Now() + timeOff * day;
    // Add must come last, because it updates the offer's button.
    GearInventory::Instance()->Add(offer.reward.id, offer.rank);
}

void SmartOfferData::FromJSON(const JSONNode& node) {
    node.Read(JSONKey::type, offerType_);
    node.Read(JSONKey::timeAppear, nextTimeAppear_);
    node.Read(JSONKey::timeStart, timeStart_);
    node.Read(JSONKey::active, active_);
    node.Read(JSONKey::bought, bought_);
    // The ids are matched to the packs by position, as ToJSON wrote them, so changing the order of
    // the packs would mix up the ids in existing saves.
    for (size_t i = 0; i < packs.size(); ++i)
        node[JSONKey::rewards][i].Read(packs[i].reward.id);
    CutToNow();
    // Must come after the loop, because it looks up the loaded id. It drops an offer whose type
    // has no pack or whose id isn't gear. Begin also needs a pack, so while Renew returns true,
    // GetOfferData isn't null.
    active_ =
        active_ && GetOfferData() && dynamic_cast<GearHardData*>(GetOfferData()->reward.GetItem().Find());
}

JSONNode SmartOfferData::ToJSON() const {
    std::vector<int> gear;
    for (const SmartOfferInfo& offer : packs)
        gear.push_back(offer.reward.id);
    return JSONNode()
        .Set(JSONKey::type, offerType_)
        .Set(JSONKey::timeAppear, nextTimeAppear_)
        .Set(JSONKey::timeStart, timeStart_)
        .Set(JSONKey::active, active_)
        .Set(JSONKey::bought, bought_)
        .Set(JSONKey::rewards, gear);
}

// ---- the pack of materials --------------------------------------------------------------------------------

void ResourcePackData::SetAppear(int material) {
    appearable_ = true;
    rewards[2].id = material;
}

bool ResourcePackData::CanSpecialTrigger() {
    // If the popup has already opened today, the flag stays set and the popup can open on a later
    // day.
    if (!appearable_ || !checkin_.IsOver())
        return false;
    checkin_ = DayStamp::Today();
    appearable_ = false;
    return true;
}

void IapPackData::Check() const {
    // SetAppear writes to rewards[2] without testing the size, so it depends on this check.
    if (resourcePack.rewards.size() < 3)
        throw BadData("the resource pack needs a third reward, which becomes the missing material");
}

// ---- on the screen ----------------------------------------------------------------------------------------

static RewardPopup& ShowGiven(std::vector<ItemClaim> given) {
    return PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI(std::move(given));
}

void SmartOfferButton::Refresh() {
    SmartOfferData& offer = IapPackData::Instance()->smartOffer;
    const bool active = offer.Renew();
    smartOfferButton->SetActive(active);
    if (!active)
        return;
    smartOfferIcon->picture = offer.GetOfferData()->reward.GetItem()->icon;
    frameIcon->picture = offer.GetOfferData()->frameIcon;
}

Routine SmartOfferButton::FollowClock() {
    for (;; co_await RealSeconds(1))
        Refresh();
}

void SmartOfferPopup::OnCreate() { buyButton->onClick.Add(this, &SmartOfferPopup::Take); }

void SmartOfferPopup::SpecialTrigger() {
    if (IapPackData::Instance()->smartOffer.CanSpecialTrigger())
        PopupHUD::Instance()->Show<SmartOfferPopup>();
}

void SmartOfferPopup::OnShow() {
    SetTile("Complete the Set");
    const SmartOfferInfo& offer = *IapPackData::Instance()->smartOffer.GetOfferData();
    const GearSoftData gear(offer.reward.id, offer.rank);
    rewardIcon->picture = gear.GetHardData()->GetIcon(offer.rank);
    rewardFrame->picture = gear.CurrentRaretyData().frame;
    StartRoutine(CountDown());
}

Routine SmartOfferPopup::CountDown() {
    for (;; co_await RealSeconds(1)) {
        // For example, 3725 seconds are shown as 1, 2 and 5 (hours, minutes, seconds), and 125
        // seconds as 2 and 5. Below zero the text stays at "00:00".
        const int left = int(std::max(-1.0, IapPackData::Instance()->smartOffer.SecondsLeft()));
        timeText->Set(left < 0      ? "00:00"
                      : left < 3600 ? Format("{0} : {1}", left / 60, left % 60)
                                    : Format("{0} : {1} : {2}", left / 3600, left / 60 % 60, left % 60));
    }
}

void SmartOfferPopup::Take() {
    SmartOfferData& offer = IapPackData::Instance()->smartOffer;
    if (!offer.Renew()) // the offer has ended while the popup was open
        return Hide();
    // A copy, because the pack's reward id is overwritten when another offer begins.
    const SmartOfferInfo given = *offer.GetOfferData();
    offer.ClaimReward();
    Hide();
    const Ref<ItemView> tile = ShowGiven({given.reward}).items->Rows()[0];
    // ClaimReward has already added the gear. The rank is kept beside the reward and not in it, so
    // the tile is drawn again with the offer's rank.
    dynamic_cast<GearHardData&>(*given.reward.GetItem()).ShowOn(*tile, given.rank);
}

void ResourcesPackPopup::OpenIfWanted() {
    if (IapPackData::Instance()->resourcePack.CanSpecialTrigger())
        PopupHUD::Instance()->Show<ResourcesPackPopup>();
}

// Closes the popup before it gives the rewards, so that a second tap can't give them again.
void ResourcesPackPopup::OnCreate() {
    buyButton->onClick.Add(this, [this] {
        Hide();
        ShowGiven(ItemExtension::Claim(IapPackData::Instance()->resourcePack.rewards));
    });
}

void ResourcesPackPopup::OnShow() {
    SetTile("Resource Pack");
    rewards->SetItems(IapPackData::Instance()->resourcePack.rewards).Show();
}
