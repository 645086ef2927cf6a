/*
 * Loads the game scene and advances it frame by frame until a condition holds. Begin must come
 * first, because the other helpers use run.
 */
#pragma once
// A fixture for tests that play runs in the real scene.
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "economy/new_tutorial_sytem_data.h"
#include "engine/platform/frame.h"
#include "engine/platform/pilot.h"
#include "engine/ui/control.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "ui/frames/layers.h"
#include <gtest/gtest.h>

class Runs : public testing::Test {
protected:
    Runs() { NewTutorialSytemData::Instance()->FinishTutorials(); }

    void Begin() {
        Scenes::Load("GamePlay");
        AdvanceFrame();
        run = GameController::Instance();
    }
    template <class F> bool Until(float seconds, F done) {
        // Counts 60 frames a second and tests the condition before each one, so success leaves the
        // frame as it was found.
        for (int frame = 0; frame < seconds * 60; ++frame) {
            if (done())
                return true;
            if (run->State() == GameState::Pause && FindControl("btnChoose"))
                Pilot::Tap("btnChoose"); // chooses the first card
            // The combat panel is no offer and stays open. A frame that still moves may ignore
            // OnBack.
            if (Ref<Frame> offer = leavesOffers ? IngameHUD::Instance()->GetFrameOnTop() : nullptr;
                offer && !offer->Get<CombatPanel>() && offer->AtRest())
                offer->OnBack();
            AdvanceFrame();
        }
        return false;
    }
    void KillAll() {
        // Loops over a copy, because deaths may change the list.
        for (const Ref<CharacterBase>& enemy : std::vector(run->gameLoader->enemies))
            enemy->characterHealth->SetCurrentHp(0);
    }
    bool IsOver() const { return run->State() == GameState::Win || run->State() == GameState::Lose; }

    Ref<GameController> run;
    bool leavesOffers = false; // if true, `Until` refuses the offers between waves
};
