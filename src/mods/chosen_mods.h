#pragma once
// Shows the cards that the player has chosen: each new one in a banner, and all of them in the pause popup.
#include "mods/mod_item_displayer.h"
#include "ui/widgets/collection_displayer.h"
#include <deque>

class ButtonBase;

// A row of the banner when it shows several new cards as a list.
class NewModInforItemDisplayer : public Component {
public:
    Need<Text> modName, modDescription;
    FIELDS(Component, modName, modDescription)

    static constexpr float kHeight = 90;
    Routine Show(Ref<ModData> mod, int index); // the rows slide in a second apart
};

class ShowModInfoDisplay : public Component {
public:
    Need<Object> waveBanner; // new cards wait while it announces a wave
    Need<Rect> newModTrans;  // the banner
    Need<Text> modName, modDescription;
    Need<NewModInforItemDisplayer> modInforItem;
    Need<Rect> modInforParent; // the parent of the list's rows
    FIELDS(Component, waveBanner, newModTrans, modName, modDescription, modInforItem, modInforParent)

    void AddModInfor(const Ref<ModData>& mod); // queues the card; pattern cards are skipped
    void ShowNewMod();                         // shows the queued cards one after another
    void SetWaiting(bool waiting);             // true during an angel's offer: keeps new cards queued

    // Two other forms that the game doesn't use: the whole queue as a list, and a single card.
    void ShowNewModInfo();
    void ShowNewModInfo(const Ref<ModData>& mod);

private:
    Routine Unfold(Vec2 size, float seconds);
    Routine TellOfAll();
    Routine TellOfEach();
    std::deque<Ref<ModData>> modInfors_;
    RoutineRef telling_;
    bool waiting_ = false;
};

class PauseModView : public View<Ref<ModData>> {
public:
    Need<Image> card, glow, imgIcon;
    Need<ButtonBase> selectButton;
    Need<Canvas> lift; // shows the selected card above the dark background
    Need<Image> halo;
    std::vector<RarityLook> looks; // by rarity, from the lowest
    FIELDS(View<Ref<ModData>>, card, glow, imgIcon, selectButton, lift, halo, looks)

    void Check() const override { CheckLooks(looks); }
    void Show() override;
    void Select(bool selected);
};

// All cards of the run's ship, in the order chosen. A tap on a card shows its description.
class PauseModCollectionDisplayer : public CollectionDisplayer<PauseModView> {
public:
    Need<ButtonBase> backgroundButton; // darkens the other cards
    Need<Rect> infoPanel;
    Need<Text> modName, modDescription;
    Need<Object> empty; // shown when the ship has no cards
    FIELDS(CollectionDisplayer<PauseModView>, backgroundButton, infoPanel, modName, modDescription, empty)

    void OnCreate() override;
    void OnEnable() override;

private:
    void OnNewRow(PauseModView& row) override;
    void Explain(const Ref<PauseModView>& row); // an empty `row` closes the panel
    Ref<PauseModView> selected_;
};
