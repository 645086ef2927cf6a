#include "mods/chosen_mods.h"
#include "combat/game_loader.h"
#include "ui/widgets/button_base.h"

COMPONENT(ShowModInfoDisplay);
COMPONENT(PauseModView);
COMPONENT(PauseModCollectionDisplayer);

// ---- a new one --------------------------------------------------------------------------------------------

void ShowModInfoDisplay::AddModInfor(const Ref<ModData>& mod) {
    if (mod->modId < 1001 || mod->modId > 1004)
        modInfors_.push_back(mod);
}

void ShowModInfoDisplay::ShowNewMod() {
    if (!telling_.Running())
        telling_ = StartRoutine(TellOfEach());
}

Routine ShowModInfoDisplay::TellOfEach() {
    for (; !modInfors_.empty(); modInfors_.pop_front()) {
        modName->Set(modInfors_.front()->nameMod);
        modDescription->Set(modInfors_.front()->modDescription);
        newModTrans->object.SetActive(true);
        newModTrans->SetSizeDelta({0, 140});
        Tween::SizeDelta(*newModTrans, {720, 140}, 0.5f).Ease(Ease::OutCubic);
        co_await Seconds(3.5f);
        Tween::SizeDelta(*newModTrans, {720, 0}, 0.5f);
        co_await Seconds(0.5f);
        newModTrans->object.SetActive(false);
    }
}

// ---- all of them ------------------------------------------------------------------------------------------

void PauseModView::Show() {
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
    float below = row->Get<Rect>()->WorldBox().min.y;
    infoPanel->transform.SetPosition({infoPanel->transform.Position().x, below});
}
