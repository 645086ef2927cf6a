#pragma once
// Two free offers that open by themselves. One is the third copy of a piece of gear that the player has
// twice. The other is a pack of materials, for a player who lacked a material for a level-up.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/fact_view.h"

class ItemCollectionDisplayer;

enum class SmartOfferType { Common, Rare, Epic, Legend };

struct SmartOfferInfo {
    SmartOfferType type = {};
    ItemClaim reward; // when an offer begins, the reward gets the id of the offered gear
    int rank = 1;
    Picture frameIcon; // shown behind the gear on the offer's button
    std::string trackingName;
    RECORD(type, reward, rank, frameIcon, trackingName)
};

class SmartOfferData {
public:
    int timeLimit = 1; // the countdown's length in days; an offer always ends after one day
    int timeOff = 3;   // days from the start of an offer to the next offer; a claim restarts the count
    std::vector<SmartOfferInfo> packs;
    RECORD(timeLimit, timeOff, packs)

    bool Renew(); // ends an old offer and begins a new one when it is time; true while an offer is active
    const SmartOfferInfo* GetOfferData() const;
    double SecondsLeft() const;
    // Called after a lost run of the campaign: the popup then opens by itself at home.
    void SetAppearing() { appearing_ = true; }
    bool CanSpecialTrigger();
    void ClaimReward();

    void Reset() { active_ = false, nextTimeAppear_ = 0; }
    void FromJSON(const JSONNode& node);
    JSONNode ToJSON() const;

private:
    void CutToNow();
    bool Begin();
    bool active_ = false, bought_ = false, appearing_ = false;
    int64_t timeStart_ = 0, nextTimeAppear_ = 0;
    SmartOfferType offerType_ = {};
};

class ResourcePackData {
public:
    std::vector<ItemClaim> rewards; // SetAppear replaces the third one with a material that the player lacks
    std::string trackingName;
    RECORD(rewards, trackingName)

    void SetAppear(int material);
    bool CanSpecialTrigger(); // true if the popup should open by itself, at most once a day

    void Reset() { checkin_ = {}; }
    void Keep(auto& fields) { checkin_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear); }

private:
    DayStamp checkin_;
    bool appearable_ = false;
};

class IapPackData : public SingletonAsset<IapPackData>, public IJSONData {
public:
    ResourcePackData resourcePack;
    SmartOfferData smartOffer;
    FIELDS(SingletonAsset<IapPackData>, resourcePack, smartOffer)

    void Check() const override;
    void OnLoad() override { Reset(); }
    void Reset() override { resourcePack.Reset(), smartOffer.Reset(); }
    void Keep(auto& fields) {
        fields(JSONKey::resourcePack, resourcePack, JSONKey::smartOfferPack, smartOffer);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }
};

// Shows the button of the gear offer, with the offered piece on it, for as long as the offer lasts.
class SmartOfferButton : public FactView {
public:
    Need<Object> smartOfferButton;
    Need<Image> smartOfferIcon, frameIcon;
    FIELDS(FactView, smartOfferButton, smartOfferIcon, frameIcon)

    void OnEnable() override { StartRoutine(FollowClock()); }

private:
    void Refresh() override;
    Routine FollowClock();
};

class SmartOfferPopup : public BasePopup {
public:
    Need<Image> rewardIcon, rewardFrame;
    Need<Text> timeText;
    Need<ButtonExplorer> buyButton;
    FIELDS(BasePopup, rewardIcon, rewardFrame, timeText, buyButton)

    void OnCreate() override;
    void SpecialTrigger() override;

protected:
    void OnShow() override;

private:
    Routine CountDown();
    void Take();
};

class ResourcesPackPopup : public BasePopup {
public:
    Need<ItemCollectionDisplayer> rewards;
    Need<ButtonExplorer> buyButton;
    FIELDS(BasePopup, rewards, buyButton)

    static void OpenIfWanted();
    void OnCreate() override;
    void SpecialTrigger() override { OpenIfWanted(); }

protected:
    void OnShow() override;
};
