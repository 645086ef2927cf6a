/*
 * Checks buttons, progress bars and a layout of alternating rows, each built in code or copied
 * from a template and driven directly through its own methods. The animated ones are read part of
 * the way and at the end, so the expected numbers follow from their speeds and durations.
 */
#include "engine/platform/frame.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/progress_bar_base.h"
#include "ui/widgets/progress_fill_amount_base.h"
#include "ui/widgets/trellis_layout.h"
#include <gtest/gtest.h>

namespace {

TEST(Button, ShrinksAndComesBack) {
    Ref<Object> large = Object::New("button");
    large->transform.SetLocalScale(2);
    Ref<ButtonBase> button = large->Add<ButtonBase>();
    auto size = [&] { return button->transform.LocalScale().x; };
    // The button grows back when the finger is lifted, and when the button is switched off.
    for (bool switchedOff : {false, true}) {
        button->OnPointerDown({});
        AdvanceSeconds(0.2f);
        // The button shrinks by 5 % of its own scale, from 2 to 1.9, and must return to 2 and not
        // to 1.
        EXPECT_FLOAT_EQ(size(), 1.9f);
        if (switchedOff)
            button->object.SetActive(false);
        else
            button->OnPointerUp({});
        // No time passes before this check, so the size has to be restored at once.
        EXPECT_EQ(size(), 2);
    }
}

TEST(Button, AcceptsOneClickEachTimeItIsSwitchedOn) {
    Ref<ButtonBase> button = Object::New("button")->Add<ButtonBase>();
    button->invokeOnce = true;
    int clicks = 0;
    button->onClick.Add(&*button, [&] { ++clicks; });
    for (int showing = 1; showing <= 2; ++showing) {
        button->OnPointerClick();
        button->OnPointerClick();
        EXPECT_EQ(clicks, showing);
        // Switching the button off and on lets it accept one more click; the second click of each
        // round is ignored.
        button->object.SetActive(false);
        button->object.SetActive(true);
    }
}

TEST(Button, LooksDifferentWhileItIsDisabled) {
    Ref<ButtonExplorer> button = Copy(LoadTemplate<ButtonExplorer>("shop/open-again"));
    const Picture gold = button->mainBg->picture;
    const std::vector<Ref<Graphic>> parts = button->object.AllInChildren<Graphic>();
    auto grey = [&] { return size_t(std::ranges::count_if(parts, [](auto& part) { return part->grey; })); };
    // Done twice on purpose: a repeated call must not remember the disabled picture as the one to
    // restore.
    for (int i = 0; i < 2; ++i)
        button->SetState(false);
    EXPECT_EQ(button->mainBg->picture, Picture("kit/button-disabled"));
    // The background changes its picture and doesn't turn grey, hence all parts but one.
    EXPECT_EQ(grey(), parts.size() - 1) << "words, coin and price";
    EXPECT_EQ(button->titleText->greyColor, button->disableColor);
    for (int i = 0; i < 2; ++i)
        button->SetState(true);
    EXPECT_EQ(button->mainBg->picture, gold);
    EXPECT_EQ(grey(), 0u);
}

TEST(ProgressBar, FollowsFasterAfterALargerChange) {
    Ref<ProgressBarBase> bar = Object::New("bar")->Add<ProgressBarBase>();
    // Both fills are 200 wide, so a value of 0.75 means a width of 150.
    for (Ref<Image>* image : {&bar->imgCurrentValueLerp, &bar->imgCurrentValueReal}) {
        Ref<Object> object = Object::New("fill", &bar->object);
        object->Add<Rect>()->SetSize({200, 10});
        *image = object->Add<Image>();
    }
    auto width = [](const Ref<Image>& image) { return image->Get<Rect>()->Width(); };
    int ended = 0;
    bar->AddOnComplete([&] { ++ended; });
    bar->HandleBarChanged(0.75f); // the bar loses a quarter, at a speed of 0.875 bars a second
    EXPECT_EQ(width(bar->imgCurrentValueReal), 150);
    AdvanceSeconds(0.2f);
    // The front fill jumps to its value while this one follows: 0.2 seconds at 0.875 bars a second
    // take 35 off 200. The remaining 15 need less than the next 0.1 seconds.
    EXPECT_NEAR(width(bar->imgCurrentValueLerp), 200 - 0.2f * 0.875f * 200, 0.1f);
    AdvanceSeconds(0.1f);
    EXPECT_EQ(width(bar->imgCurrentValueLerp), 150);
    bar->HandleBarChanged(0.5f);
    AdvanceSeconds(1);
    // The second change has finished as well, but the callback was used up by the first.
    EXPECT_EQ(ended, 1);

    bar->fillMode = true;
    bar->ForceFillBar(0.25f);
    // In this mode the fill amount carries the value. The width stays at 100, left over from the
    // change to 0.5.
    EXPECT_EQ(std::pair(width(bar->imgCurrentValueLerp), bar->imgCurrentValueLerp->fillAmount),
              std::pair(100.f, 0.25f));
}

TEST(ProgressBar, ARandomStepFromAFullBarStartsAtTheEmptyEnd) {
    Ref<ProgressFillAmountBase> bar = Object::New("bar")->Add<ProgressFillAmountBase>();
    bar->object.Add<Rect>();
    bar->processImage = bar->object.Add<Image>();
    // A step up from 1 wraps round to 0 and ends between 0.1 and 0.5; a step down from 0 wraps to
    // 1 and ends between 0.5 and 0.9.
    for (auto [full, step, middle] : {std::tuple(1.f, &ProgressFillAmountBase::ProcessUp, 0.3f),
                                      {0.f, &ProgressFillAmountBase::ProcessDown, 0.7f}}) {
        bar->ForceFillAmountBar(full);
        std::invoke(step, *bar);
        AdvanceSeconds(1);
        EXPECT_NEAR(bar->processImage->fillAmount, middle, 0.2f);
    }
}

TEST(Trellis, AlternatesLongAndShortRows) {
    for (auto [high, wanted] : {std::pair{2, "21212"}, {3, "32321"}}) {
        Ref<TrellisLayout> trellis = Object::New("trellis")->Add<TrellisLayout>();
        trellis->numberHigh = high;
        // Just enough items for five rows: 2+1+2+1+2 is 8, and 3+2+3+2+3 is 11.
        for (int i = 0; i < (high == 2 ? 8 : 11); ++i)
            trellis->AddItem(*Object::New("item"));
        std::string rows;
        trellis->object.EachChild([&](Object& row) { rows += std::to_string(row.ChildCount()); });
        EXPECT_EQ(rows, wanted);
    }
}

} // namespace
