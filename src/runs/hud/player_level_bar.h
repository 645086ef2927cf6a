#pragma once
// Experience toward the ship's next level. Each gain flies in as a piece of light, and the bar grows when it lands. A
// level is gained when the last piece has filled the bar; then a card waits to be chosen.
#include "ui/widgets/progress_fill_amount_base.h"
#include <deque>

class ShipBase;

class PlayerLevelBar : public Component {
public:
    Ref<Image> processImage;
    Template<Graphic> expVirtual; // the piece that flies in
    Ref<Object> numberLevelupGO;  // the badge with how many cards wait
    Ref<Text> numberLevelupText;
    float offsetExpVirtualHigh = 50, offsetExpVirtualTime = 0.3f;
    FIELDS(Component, processImage, expVirtual, numberLevelupGO, numberLevelupText, offsetExpVirtualHigh,
           offsetExpVirtualTime)

    void Assign(ShipBase& ship);
    bool CanChooseMod() const { return numberLevelup_ > 0; }
    void SetNumberLevelUp(int value, Action<> onComplete);

private:
    struct Piece {
        float pct;
        Action<> landed;
    };
    void Send(float pct, Action<> landed = {});
    Routine Fly();
    void FlyIn(float from, float to);

    std::deque<Piece> pieces_;
    RoutineRef flying_;
    Tween dimming_;
    int numberLevelup_ = 0;
};
