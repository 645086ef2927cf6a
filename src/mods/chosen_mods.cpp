/*
 * Queues newly taken cards and shows them in an unfolding banner, and fills the pause popup's card
 * list. A single card goes through AddModInfor and ShowNewMod to TellOfEach, while ShowNewModInfo
 * without an argument hands the whole queue to TellOfAll. Both routines draw with Unfold and share
 * telling_, so a new one starts only when none is running. The pause list is separate: it takes
 * its cards from the ship each time it is enabled and keeps at most one row selected, through
 * Explain.
 */
#include "mods/chosen_mods.h"
#include "combat/game_loader.h"
#include "ui/widgets/button_base.h"

COMPONENT(NewModInforItemDisplayer);
COMPONENT(ShowModInfoDisplay);
COMPONENT(PauseModView);
COMPONENT(PauseModCollectionDisplayer);

// ---- the banner -------------------------------------------------------------------------------------------

void ShowModInfoDisplay::AddModInfor(const Ref<ModData>& mod) {
    // Both ends of the range are left out: 1004 is dropped, 1005 is queued.
    if (mod->modId < 1001 || mod->modId > 1004)
        modInfors_.push_back(mod);
}

// When this does nothing, the cards simply stay queued. A running TellOfEach finds them itself, as
// it tests the queue again after each card.
void ShowModInfoDisplay::ShowNewMod() {
    if (object.Active() && !waiting_ && !telling_.Running())
        telling_ = StartRoutine(TellOfEach());
}

void ShowModInfoDisplay::SetWaiting(bool waiting) {
    waiting_ = waiting;
    if (!waiting)
        ShowNewMod();
    else if (!newModTrans->object.Active())
        telling_.Stop();
}

Routine ShowModInfoDisplay::TellOfEach() {
    co_await Seconds(0.6f); // if the next wave's banner appears in this time, the new cards wait for it
    for (; !modInfors_.empty(); modInfors_.pop_front()) {
        while (waveBanner->Active())
            co_await NextFrame();
        modName->Set(modInfors_.front()->nameMod);
        modDescription->Set(modInfors_.front()->modDescription);
        co_await Unfold({720, 140}, 3);
    }
}

Routine ShowModInfoDisplay::Unfold(Vec2 size, float seconds) {
    newModTrans->object.SetActive(true);
    // Opens sideways from zero width and later closes by shrinking its height. Each wait of 0.5
    // matches the tween before it.
    newModTrans->SetSizeDelta({0, size.y});
    Tween::SizeDelta(*newModTrans, size, 0.5f).Ease(Ease::OutCubic);
    co_await Seconds(0.5f);
    co_await RealSeconds(seconds);
    Tween::SizeDelta(*newModTrans, {size.x, 0}, 0.5f);
    co_await Seconds(0.5f);
    newModTrans->object.SetActive(false);
}

void ShowModInfoDisplay::ShowNewModInfo(const Ref<ModData>& mod) {
    AddModInfor(mod);
    ShowNewMod();
}

void ShowModInfoDisplay::ShowNewModInfo() {
    if (!modInfors_.empty() && !telling_.Running())
        telling_ = StartRoutine(TellOfAll());
}

Routine ShowModInfoDisplay::TellOfAll() {
    modName->Set("");
    modDescription->Set("");
    newModTrans->object.SetActive(true);
    std::vector<Ref<NewModInforItemDisplayer>> rows;
    // Empties the queue first, so a card added while the list is open is kept for a later banner.
    for (const Ref<ModData>& mod : std::exchange(modInfors_, {})) {
        Ref<NewModInforItemDisplayer> row = Copy(modInforItem, &modInforParent->object);
        row->StartRoutine(row->Show(mod, int(rows.size())));
        rows.push_back(row);
    }
    // Three rows give a height of 90 * 3 + 52 = 322.
    Vec2 size{800, NewModInforItemDisplayer::kHeight * float(rows.size()) + 52};
    co_await Unfold(size, 5);
    for (const Ref<NewModInforItemDisplayer>& row : rows)
        row->object.Destroy();
}

Routine NewModInforItemDisplayer::Show(Ref<ModData> mod, int index) {
    modName->Set(mod->nameMod);
    modDescription->Set(mod->modDescription);
    modName->color.a = modDescription->color.a = 0;
    co_await RealSeconds(float(index) + 0.5f);
    // Row 0 ends at -45 and row 1 at -135, so neighbours are one row height apart. Row 1 starts
    // after 1.5 seconds.
    Tween::Value(*this, 0, -kHeight * (float(index) + 0.5f), 1, [this](float y) {
        Get<Rect>()->SetAnchoredPosition({0, y});
    }).Ease(Ease::OutBack);
    Tween::Fade(*modName, 1, 1);
    Tween::Fade(*modDescription, 1, 1);
}

// ---- the pause list ---------------------------------------------------------------------------------------

void PauseModView::Show() {
    // Rarity values must start at 1: value 1 reads looks[0].
    const RarityLook& look = looks[size_t(Model->rarity) - 1];
    card->picture = look.card;
    glow->color = look.color.WithAlpha(0.55f);
    halo->color = look.color;
    imgIcon->picture = Model->icon;
    Select(false);
}

void PauseModView::Select(bool selected) {
    lift->SetEnabled(selected);
    halo->object.SetActive(selected);
}

void PauseModCollectionDisplayer::OnCreate() {
    backgroundButton->onClick.Add(this, [this] { Explain({}); });
}

void PauseModCollectionDisplayer::OnEnable() {
    Explain({});
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    SetItems(ship ? ship->shipSkill->mods : std::vector<Ref<ModData>>{}).Show();
    empty->SetActive(GetAllItem().empty());
}

void PauseModCollectionDisplayer::OnNewRow(PauseModView& row) {
    // selected_ is compared at the time of the tap, so a second tap on the same row closes its
    // description.
    row.selectButton->onClick.Add(this,
                                  [this, row = Ref(&row)] { Explain(row == selected_ ? nullptr : row); });
}

void PauseModCollectionDisplayer::Explain(const Ref<PauseModView>& row) {
    if (selected_)
        selected_->Select(false);
    selected_ = row;
    backgroundButton->object.SetActive(bool(row));
    if (!row)
        return;
    row->Select(true);
    modName->Set(row->Model->nameMod);
    modDescription->Set(row->Model->modDescription);
    // Puts the panel at the lower edge of the tapped row and leaves its x as it was.
    float below = row->Get<Rect>()->WorldBox().min.y;
    infoPanel->transform.SetPosition({infoPanel->transform.Position().x, below});
    for (const Ref<Graphic>& part : infoPanel->object.AllInChildren<Graphic>()) {
        part->color.a = 0;
        Tween::Fade(*part, 1, 0.3f).Unscaled();
    }
}
