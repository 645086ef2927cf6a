/*
 * Turns a row of a pattern table into the bullets of one volley. Each Fill appends shots to the
 * volley, taking the direction from `up`, and leaves spawning to the gun. The caller must pass an
 * empty list, because the twisted pattern recognizes its inner pair by position in it.
 */
#include "weapons/patterns/pattern_data.h"
#include "combat/play_field.h"

ASSET(ShotBasicPatternData);
ASSET(ShotDoublePatternData);
ASSET(ShotSplitterPatternData);
ASSET(ShotGatlingPatternData);
ASSET(ShotGunPatternData);
ASSET(ShotXPatternData);
ASSET(ShotTwistedPlasmaPatternData);

void Volley::Fire(float angle, float speed, int side) {
    shots.push_back({{}, GamePlayHelper::RotateDirection(up, angle), speed, side});
}

void ShotBasicPatternInfo::Fill(Volley& volley) const { volley.Fire(0, speedBullet); }

void ShotDoublePatternInfo::Fill(Volley& volley) const {
    // An odd number loses one bullet: 5 gives two pairs. With the default distances they start 0.5
    // and 0.7 to the side, the second one 0.03 further ahead.
    for (int pair = 0; pair < numberBullet / 2; ++pair) {
        float aside = halfDistanceBase + distanceUpgradeX * float(pair);
        Vec2 ahead = volley.up * (distanceUpgradeY * float(pair));
        for (int side : {-1, 1})
            volley.shots.push_back({Vec2{aside * float(side), 0} + ahead, volley.up, speedBullet, side});
    }
}

void ShotSplitterPatternInfo::Fill(Volley& volley) const {
    volley.Fire(0, speedBullet);
    for (int i = 1; i <= numberBullet / 2; ++i) {
        // Homing bullets cross over: a bullet that flies to the right searches for a target on the left.
        volley.Fire(spreadAngle * float(i), speedBullet, -1);
        volley.Fire(-spreadAngle * float(i), speedBullet, 1);
    }
}

static void Scatter(Volley& volley, int number, float spreadAngle, float speed) {
    for (int i = 0; i < number; ++i)
        volley.Fire(Random::Range(-spreadAngle, spreadAngle), speed);
}

void ShotGatlingPatternInfo::Fill(Volley& volley) const {
    Scatter(volley, numberBullet, spreadAngle, speedBullet);
}

void ShotGunPatternInfo::Fill(Volley& volley) const {
    // Homing guns get exactly numberBullet shots, without the extra middle bullet of the normal
    // fan.
    if (volley.homing) {
        Scatter(volley, numberBullet, spreadAngle, speedBullet);
        return;
    }
    volley.Fire(0, speedRange.GetRandomValue());
    for (float side : {-1.0f, 1.0f}) {
        float angle = 0;
        for (int i = 0; i < numberBullet / 2; ++i) {
            // Adds up random gaps outwards from the middle: gaps of 4 and 6 degrees put the
            // bullets at 4 and 10.
            angle += side * distance.GetRandomValue();
            volley.Fire(angle, speedRange.GetRandomValue());
        }
    }
}

void ShotXPatternInfo::Fill(Volley& volley) const {
    Vec2 up = volley.up, right{up.y, -up.x};
    for (Vec2 from : {up, -up})
        for (Vec2 to : {right, -right})
            for (int i = 0; i < numberBullet; ++i) {
                // The share blends two directions linearly, so angles between the exact points are
                // approximate: 20 of 90 gives 0.22, which is about 16 degrees. Normalizing keeps
                // the speed independent of the share.
                float share = (angleStart + angleDistance * float(i)) / std::max(defaultDistance, 1.0f);
                volley.shots.push_back({{}, Lerp(from, to, share).Normalized(), speedBullet});
            }
}

void ShotTwistedPlasmaPatternInfo::Fill(Volley& volley) const {
    ShotDoublePatternInfo::Fill(volley);
    for (size_t i = 0; i < volley.shots.size(); ++i) {
        Shot& shot = volley.shots[i];
        // The first two shots are the innermost pair and share one wave. Each later bullet draws
        // its own.
        shot.amplitude = i < 2 ? amplitudeBase : amplitudeRange.GetRandomValue();
        shot.cycles = i < 2 ? cycleBase : cycleRange.GetRandomValue();
    }
}
