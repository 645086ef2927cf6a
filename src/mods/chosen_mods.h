#pragma once
// What the player has chosen: a banner tells of each new card, and the pause popup lists them all.
#include "mods/mod_item_displayer.h"
#include "ui/widgets/collection_displayer.h"
#include <deque>

class ButtonBase;

// A row of the banner's list form.
class NewModInforItemDisplayer : public Component {
public:
    Need<Text> modName, modDescription;
    FIELDS(Component, modName, modDescription)

    static constexpr float kHeight = 90;
    Routine Show(Ref<ModData> mod, int index); // the rows slide in a second apart
};

class ShowModInfoDisplay : public Component {
public:
    Need<Object> waveBanner; // goes first when a wave is announced
    Need<Rect> newModTrans;  // the banner
    Need<Text> modName, modDescription;
    Need<NewModInforItemDisplayer> modInforItem;
    Need<Rect> modInforParent; // of the list form's rows
    FIELDS(Component, waveBanner, newModTrans, modName, modDescription, modInforItem, modInforParent)

    void AddModInfor(const Ref<ModData>& mod); // queues the card; pattern cards are skipped
    void ShowNewMod();                         // shows the queued cards one after another
    void SetWaiting(bool waiting);             // shows none while the ship rests at an offer

    // Two other forms, which play doesn't use: the whole queue as a list, and one card.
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
    Need<Canvas> lift; // raises the selected card above the dimming
    Need<Image> halo;
    std::vector<RarityLook> looks; // by rarity, from the lowest
    FIELDS(View<Ref<ModData>>, card, glow, imgIcon, selectButton, lift, halo, looks)

    void Check() const override { CheckLooks(looks); }
    void Show() override;
    void Select(bool selected);
};

// All cards of the run's ship, in the order chosen. A tap on one explains it.
class PauseModCollectionDisplayer : public CollectionDisplayer<PauseModView> {
public:
    Need<ButtonBase> backgroundButton; // dims the others
    Need<Rect> infoPanel;
    Need<Text> modName, modDescription;
    Need<Object> empty; // shown when the ship has no cards
    FIELDS(CollectionDisplayer<PauseModView>, backgroundButton, infoPanel, modName, modDescription, empty)

    void OnCreate() override;
    void OnEnable() override;

private:
    void OnNewRow(PauseModView& row) override;
    void Explain(const Ref<PauseModView>& row); // no row closes the panel
    Ref<PauseModView> selected_;
};
