/*
 * Lets a test build the first zone wave by wave and play it: fill in what Add() returns, then call
 * Play(), which waits until the first wave has something on the field.
 */
#pragma once
#include "runs/campaign/conqueror_data.h"
#include "runs/runs.h"

// Tests of waves. The first zone has only the waves that the test adds.
class Waves : public Runs {
protected:
    Waves() { ConquerorData::Instance()->zoneDatas[0].waveDatas.clear(); }
    template <class W> W& Add() {
        auto wave = std::make_unique<W>();
        wave->rangeChip = {10, 10};
        // The zone gets a plain pointer; the list waves owns the wave.
        ConquerorData::Instance()->zoneDatas[0].waveDatas.push_back(wave.get());
        waves.push_back(std::move(wave));
        return static_cast<W&>(*waves.back());
    }
    void Play() {
        Begin();
        ASSERT_TRUE(BeginWave(1));
    }
    // Traps count too, as a trap wave may bring no enemy.
    bool BeginWave(int number) {
        return Until(20, [&] { return run->Mode().CurrentWave() == number; }) && Until(3, [&] {
                   return run->gameLoader->EnemyCount() + int(run->gameLoader->traps.size()) > 0;
               });
    }
    int Enemies() const { return run->gameLoader->EnemyCount(); }
    Ref<Object> OnlyEnemy() const { return run->gameLoader->enemies.at(0)->object.Original(); }

    std::vector<std::unique_ptr<ConquerorWaveData>> waves;
};
