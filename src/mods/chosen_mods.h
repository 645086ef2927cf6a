#pragma once
// Shows the cards that the player has chosen: each new one in a banner, and all of them in the pause popup.
#include "mods/mod_item_displayer.h"
#include "ui/widgets/collection_displayer.h"
#include <deque>

class ButtonBase;

// A row of the list that shows several new cards.
class NewModInforItemDisplayer : public Component {
public:
    Need<Text> modName, modDescription;
    FIELDS(Component, modName, modDescription)

    static constexpr float kHeight = 90;
    Routine Show(Ref<ModData> mod, int index); // the rows slide in one after another, one a second
};

class ShowModInfoDisplay : public Component {
public:
    Need<Object> waveBanner; // while this banner announces a wave, the banner of new cards waits
    Need<Rect> newModTrans;  // the banner of new cards
    Need<Text> modName, modDescription;
    Need<NewModInforItemDisplayer> modInforItem;
    Need<Rect> modInforParent; // the parent of the list's rows
    FIELDS(Component, waveBanner, newModTrans, modName, modDescription, modInforItem, modInforParent)

    void AddModInfor(const Ref<ModData>& mod); // adds the card to the queue, unless it is a pattern card
    void ShowNewMod();                         // shows the queued cards one after another
    void SetWaiting(bool waiting);             // while `waiting` is true, new cards stay in the queue

    // Without a card: shows all queued cards as a list. With a card: adds it to the queue and shows it.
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
    Need<Canvas> lift; // shows the selected card in front of the dark layer
    Need<Image> halo;
    std::vector<RarityLook> looks; // by rarity, from the lowest
    FIELDS(View<Ref<ModData>>, card, glow, imgIcon, selectButton, lift, halo, looks)

    void Check() const override { CheckLooks(looks); }
    void Show() override;
    void Select(bool selected);
};

// Lists all cards that the player has taken in this run. A tap on a card shows its description.
class PauseModCollectionDisplayer : public CollectionDisplayer<PauseModView> {
public:
    // A dark layer behind the selected card; a tap on it closes the description.
    Need<ButtonBase> backgroundButton;
    Need<Rect> infoPanel;
    Need<Text> modName, modDescription;
    Need<Object> empty; // shown when the ship has no cards
    FIELDS(CollectionDisplayer<PauseModView>, backgroundButton, infoPanel, modName, modDescription, empty)

    void OnCreate() override;
    void OnEnable() override;

private:
    void OnNewRow(PauseModView& row) override;
    void Explain(const Ref<PauseModView>& row); // describes the card of this row; null closes the description
    Ref<PauseModView> selected_;
};
