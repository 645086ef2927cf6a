#pragma once
#include "engine/draw/renderer.h"

namespace engine {

// A line through points, with its own width and colour at each end.
class Line : public Renderer {
public:
    std::vector<Vec2> points;
    bool useWorldSpace = true;
    float startWidth = 0.1f, endWidth = -1; // an endWidth below 0 stands for startWidth
    float tip = 0; // 0.4: the line begins narrow, and is as wide as startWidth after 0.4 times this width
    Color startColor, endColor;
    Picture picture;        // stretched along the line; without a picture, the line has a plain colour
    float pictureWidth = 1; // 2: twice as wide as the line, for a picture whose outer half is glow
    Blend blend = Blend::Normal;
    FIELDS(Renderer, points, useWorldSpace, startWidth, endWidth, tip, startColor, endColor, picture,
           pictureWidth, blend)

    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }
};

// The trail of a moving object. It gets narrower and fades towards its end.
class Trail : public Renderer {
public:
    float time = 0.3f; // seconds until a point fades; -1 draws nothing
    float width = 0.3f, widthMultiplier = 1;
    Color startColor;
    Picture picture;
    Blend blend = Blend::Add;
    FIELDS(Renderer, time, width, widthMultiplier, startColor, picture, blend)

    void Clear() { turns_.clear(); }
    void OnEnable() override { Clear(); }
    void OnLateFrame() override;
    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }

private:
    // A point where the velocity changed. The trail of a shot that flies straight has only two.
    struct Turn {
        Vec2 place;
        double time;
        Vec2 pace; // the object's velocity after it left this point
        // The object turned back here, and began another ribbon. A single ribbon would have no width at this
        // turn.
        bool isLast = false;
    };
    std::vector<Turn> turns_;
};

} // namespace engine
