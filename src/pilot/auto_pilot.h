#pragma once
#include "foundation/prelude.h"
#include <deque>

class ShipBase;

// Plays a run by itself. Steers the ship away from dangers and, where it is safe, under the nearest enemy.
class AutoPilot {
public:
    float care = 1;        // the share of the dangers that the pilot sees
    bool isPerson = false; // reacts a quarter of a second late, and rests the ship lower

    void Play(const Ref<ShipBase>& ship); // steers for one frame, or answers an open popup
    Vec2 Wish(const ShipBase& ship);      // the place where the pilot wants to fly

private:
    struct Threat {
        Vec2 place, velocity;
        float radius;
    };
    bool Overlooks(const Object& danger) const;
    std::vector<Threat> Threats(Vec2 around);
    std::vector<Threat> SeenLate(std::vector<Threat> threats);
    static void AddBeam(std::vector<Threat>& threats, Vec2 from, Vec2 to, float radius);
    static float Danger(Vec2 from, Vec2 to, const std::vector<Threat>& threats, float enough);

    int framesWaited_ = 0;
    int framesOver_ = 0;                        // frames since the end of the run
    std::unordered_map<Identity, Vec2> seen_;   // where each danger was in the last frame
    std::deque<std::vector<Threat>> unnoticed_; // for a person: the threats of the last frames
};
