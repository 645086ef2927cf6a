#pragma once
// A few packs, each of which can be taken once a day.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class ItemCollectionDisplayer;

class DailyPacksInfo {
public:
    std::string packName;
    bool isFree = false; // despite its name: the player must watch a video to get the pack
    // The hours of idle income that the pack's coins and materials are worth.
    float multiChipAfk = 0, multiMaterialAfk = 0;
    std::vector<ItemClaim> rewards;
    std::string trackingName;
    RECORD(packName, isFree, multiChipAfk, multiMaterialAfk, rewards, trackingName)

    bool Claimable() const { return checkin_.IsOver(); }
    std::vector<ItemClaim> Rewards() const; // the amounts depend on the account's level
    std::vector<ItemClaim> Claim();         // returns what was given

    void Reset() { checkin_ = {}; }
    void Keep(auto& fields) { checkin_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear); }

private:
    DayStamp checkin_;
};

class DailyPacksData : public SingletonAsset<DailyPacksData>, public IJSONData {
public:
    std::vector<DailyPacksInfo> packs;
    FIELDS(SingletonAsset<DailyPacksData>, packs)

    void OnLoad() override { Reset(); }
    void Reset() override;
    void Keep(auto& fields) { fields.Entries(JSONKey::packs, packs); }
    void FromJSON(const JSONNode& node) override {
        Reset();
        node.ReadFields(*this);
    }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }
};

class DailyPacksItem : public View<size_t> { // `size_t`: the pack's index
public:
    Need<Text> packName, timeRemainText;
    Need<Image> card;
    Picture normalCard, claimableCard;
    Need<Object> lockedBg;
    Need<ButtonExplorer> claimButton, watchButton;
    Need<ItemCollectionDisplayer> rewards;
    FIELDS(View<size_t>, packName, timeRemainText, card, normalCard, claimableCard, lockedBg, claimButton,
           watchButton, rewards)
    void OnCreate() override;
    void Show() override;

private:
    void Take();
    Routine CountDown();
};
class DailyPacksCollectionDisplayer : public CollectionDisplayer<DailyPacksItem> {
public:
    FIELDS(CollectionDisplayer<DailyPacksItem>)
};

class DailyPacksPopup : public BasePopup {
public:
    Need<DailyPacksCollectionDisplayer> packs;
    Need<ScrollView> scroll;
    FIELDS(BasePopup, packs, scroll)

protected:
    void OnShow() override;
};
