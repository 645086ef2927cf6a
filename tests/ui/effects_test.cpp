/*
 * Checks small screen effects by what reaches the painter or the pool, not by their inner state. A
 * fixture sets up a camera and a canvas, each test puts one effect on it and moves time, and then
 * counts painted quads, objects in use or colours.
 */
#include "app/player_facts.h"
#include "checks.h"
#include "engine/draw/painter.h"
#include "engine/platform/frame.h"
#include "ui/widgets/spread_effect_ui.h"
#include "ui/widgets/text_color_system.h"
#include <gtest/gtest.h>

namespace {

class Effects : public testing::Test {
public:
    Effects() {
        Object::New("camera")->Add<Camera>();
        screen->Add<Rect>();
        screen->Add<Canvas>();
    }
    // The painter lists four corners for each quad.
    static size_t PaintedQuads() { return Painter::PaintAll().Corners().size() / 4; }
    Ref<Object> screen = Object::New("screen");
};

TEST_F(Effects, AShineCrossesAButtonRepeatedlyAlsoInAPause) {
    Ref<Object> button = Copy(*LoadTemplate("home/play"), screen.Find());
    Clock::scale = 0;
    const size_t plain = PaintedQuads();
    AdvanceSeconds(0.3f);
    for (int turn = 0; turn < 2; ++turn) {
        AdvanceSeconds(2);
        // The shine comes about every 3 seconds: the checks at 2.3 and 5.3 find the plain button,
        // those at 3.3 and 6.3 the extra quads.
        EXPECT_EQ(PaintedQuads(), plain);
        AdvanceSeconds(1);
        EXPECT_GT(PaintedQuads(), plain);
    }
    Photograph("shine");
    button->SetActive(false);
    button->SetActive(true);
    AdvanceFrame();
    EXPECT_EQ(PaintedQuads(), plain) << "it begins anew";
}

TEST_F(Effects, RipplesOverlapAndReturnToTheirPool) {
    Ref<SpreadEffectUI> ripples = Copy(LoadTemplate<SpreadEffectUI>("ui/ripple"), screen.Find());
    ripples->autoPlay = false;
    AdvanceSeconds(2);
    EXPECT_EQ(PoolManager::InUse(), 0u);
    ripples->UpdateUI(true);
    AdvanceSeconds(ripples->deltaTime * 2.5f);
    // Two ripples at once show that a new one doesn't wait for the last to end.
    EXPECT_EQ(PoolManager::InUse(), 2u);
    ripples->UpdateUI(false);
    AdvanceSeconds(2);
    // Stopping starts no more ripples; the running ones finish and go back.
    EXPECT_EQ(PoolManager::InUse(), 0u);
}

TEST_F(Effects, ParticlesArePaintedOnceAndFadeWithTheirScreen) {
    Ref<CanvasGroup> group = screen->Add<CanvasGroup>();
    Ref<UIParticles> burst = Copy(LoadTemplate<UIParticles>("ui/burst"), screen.Find());
    burst->Play();
    AdvanceSeconds(0.1f);
    // One quad for each particle. A higher count would mean that they were also painted outside
    // the canvas.
    EXPECT_EQ(PaintedQuads(), size_t(burst->burst));
    group->alpha = 0;
    for (const Painter::Corner& corner : Painter::PaintAll().Corners())
        EXPECT_EQ(corner.color, 0u);
}

TEST_F(Effects, APriceIsRedUntilItCanBePaid) {
    // Holds one coin less than the price, and only for item 1, the one that the chip price asks
    // for.
    struct Purse : Wallet {
        int coins = 149;
        int Owned(int item) const override { return item == 1 ? coins : 0; }
    } purse;
    Wallet::Provide(purse);
    Ref<TextColorSystem> price = screen->Add<TextColorSystem>();
    price->valueText = screen->Add<Text>();
    price->SetData(150, CurrencyType::Chip);
    EXPECT_EQ(price->valueText->color.g, price->notEnoughColor.g);
    purse.coins = 150;
    // The purse doesn't report changes, so the colour must be asked for again. Exactly 150 is
    // enough.
    price->SetColor();
    EXPECT_EQ(price->valueText->color.g, price->normalColor.g);
}

} // namespace
