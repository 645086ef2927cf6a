/*
 * Sets up the home screens without a run and gives tests short calls to tap a control by name and
 * to read or fill the inventory. The order of the layers matters: the toolbar is placed under the
 * head layer, which must exist by then.
 */
#pragma once
#include "checks.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "economy/toolbar_scaler.h"
#include "engine/input/input.h"
#include "engine/platform/frame.h"
#include "engine/ui/control.h"
#include "ui/frames/layers.h"
#include <gtest/gtest.h>

// The screens at home, for a player of level 10 who has finished all lessons and owns nothing.
class HomeScreens : public testing::Test {
public:
    HomeScreens() {
        // A fixed start keeps tests that shift the calendar by days independent of the real date.
        Calendar::StartAt(1'700'000'000);
        NewTutorialSytemData::Instance()->FinishTutorials();
        LevelProgressData& account = *LevelProgressData::Instance();
        // Levels count from 0 here, so level 10 is 9.
        while (account.GetCurrentLevel() < 9)
            account.AddExp(account.GetMaxExpInLevel());
        account.SkipNewLevels();
        Inventory::Instance()->Reset();
        Object::New("camera")->Add<Camera>();
        Copy(LoadTemplate<PanelHUD>("layers/panel"));
        Copy(LoadTemplate<HeadHUD>("layers/head"));
        Copy(LoadTemplate<PopupHUD>("layers/popup"));
        Copy(LoadTemplate<ToolbarScaler>("home/toolbar"), &HeadHUD::Instance()->object);
        AdvanceSeconds(1);
    }
    static int Owned(int item) { return Inventory::Instance()->GetItem(item).a; }
    static void Give(int item, int amount) { Inventory::Instance()->Add(item, amount); }
    static void Tap(const char* control, float thenWait = 0.7f) {
        Control found = FindControl(control);
        // A failed ASSERT leaves only Tap(); the test itself goes on.
        ASSERT_TRUE(found) << control << ": " << found.problem;
        TapAt(found.pixel, thenWait);
    }
    static void TapAt(Vec2 pixel, float thenWait) {
        Input::Press(pixel);
        // Press and release fall into separate frames, so that the screen sees both.
        AdvanceFrame();
        Input::Release();
        AdvanceFrame();
        AdvanceSeconds(thenWait);
    }
    template <class Popup> static bool IsOpen() {
        return bool(PopupHUD::Instance()->GetActiveFrame<Popup>());
    }
};
