/*
 * Keeps a number on the screen in step with the inventory. Each inventory event calls Refresh,
 * which counts from the shown value to the owned amount, less what AwaitReward holds back. The
 * energy counter replaces Show to add the maximum, a clock and an animation for spent energy. Its
 * routine also grants regenerated energy every second while it runs.
 */
#include "economy/currency_view.h"
#include "economy/energy_data.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"

COMPONENT(CurrencyView);
COMPONENT(EnergyCurrencyItemView);

int CurrencyView::Owned() const { return Inventory::Instance()->GetItem(itemID).a; }

void CurrencyView::Check() const {
    if (btnSelect && !selectAction)
        throw AbsentReference("its 'btnSelect' needs a 'selectAction'");
}

void CurrencyView::OnCreate() {
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, &CurrencyView::Refresh);
    if (btnSelect)
        btnSelect->onClick.Add(this, [this] { selectAction->Execute(&object); });
}

void CurrencyView::OnEnable() {
    counting_.Kill();
    awaited_ = 0;
    previousValue_ = Owned();
    Show(previousValue_);
}

void CurrencyView::Refresh() {
    // The event comes for changes of other items too. Counting then restarts from the number now
    // shown, so it doesn't jump.
    counting_.Kill();
    int owned = Owned() - awaited_;
    if (owned == previousValue_)
        return;
    counting_ = Tween::Value(*this, float(previousValue_), float(owned), duration, [this, owned](float now) {
        // A float can't hold every int above 16,777,216. The last step therefore takes the exact
        // amount, or the next Refresh would see a difference that isn't there.
        previousValue_ = now == float(owned) ? owned : int(now);
        Show(previousValue_);
    });
}

void CurrencyView::CountFromZero() {
    previousValue_ = 0;
    Refresh();
}

void CurrencyView::AwaitReward(int amount) {
    counting_.Kill();
    // The reward must already be in the inventory: with 150 owned and 50 awaited, the counter
    // shows 100. Several rewards add up, and the limit keeps the shown number from falling below
    // 0.
    awaited_ = std::min(awaited_ + amount, Owned());
    previousValue_ = Owned() - awaited_;
    Show(previousValue_);
}
void CurrencyView::TakeReward() {
    awaited_ = 0;
    Refresh();
}

// Shows a million and more like "1.2M", because there is room for six digits.
void CurrencyView::Show(int amount) {
    constexpr int million = 1'000'000;
    itemAmount->Set(amount < million ? Format("{0}", amount)
                                     : Format("{0}.{1}M", amount / million, amount % million / 100'000));
}

// ---- energy

void EnergyCurrencyItemView::OnCreate() {
    CurrencyView::OnCreate();
    EventDispatcher::AddListener<EventKey::OnMaxEnergyChange>(this, [this] { Show(Owned()); });
}
void EnergyCurrencyItemView::OnEnable() {
    // Forgets the old amount before the base class calls Show, so energy spent while the counter
    // was disabled plays no animation.
    known_.reset();
    CurrencyView::OnEnable();
    StartRoutine(Tick());
}

Routine EnergyCurrencyItemView::Tick() {
    for (;; co_await RealSeconds(1)) {
        EnergyData::Instance()->GiveEnergyOffline();
        ShowClock();
    }
}

void EnergyCurrencyItemView::ShowClock() {
    const EnergyData& energy = *EnergyData::Instance();
    txtClock->object.SetActive(energy.CanCoundown());
    txtClock->Set(Format("{0:D2}:{1:D2}", energy.StartCountAt() / 60, energy.StartCountAt() % 60));
}

void EnergyCurrencyItemView::Show(int amount) {
    itemAmount->Set(Format("{0}/{1}", amount, EnergyData::Instance()->GetMaxEnergy()));
    ShowClock();
    // Compares owned amounts, because `amount` can be a step of the counting. The first call after
    // a reset finds 0 spent.
    int owned = Owned(), spent = known_.value_or(owned) - owned;
    known_ = owned;
    if (spent <= 0)
        return;
    energyText->Set(Format("-{0}", spent));
    downEnergyAnim.Play();
}
