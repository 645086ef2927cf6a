#pragma once
// Experience toward the ship's next level. Each gain flies in as a piece of light, and the bar grows when it
// lands. A level is gained when the last piece has filled the bar; then a card waits to be chosen. While a boss's
// bar is in its place, what comes in waits.
#include "ui/widgets/progress_fill_amount_base.h"
#include <deque>

class ShipBase;

class PlayerLevelBar : public Component {
public:
    Need<Image> processImage;
    Need<Graphic> expVirtual;     // the piece that flies in
    Need<Object> numberLevelupGO; // the badge with how many cards wait
    Need<Text> numberLevelupText;
    Need<Particles> focusEffect;           // played when the choice of cards opens
    Need<Particles> decreaseLevelupEffect; // played when the number of waiting cards changes
    Need<Canvas> levelBarCanvas;           // lifts it above the choice of cards
    float offsetExpVirtualHigh = 50, offsetExpVirtualTime = 0.3f;
    FIELDS(Component, processImage, expVirtual, numberLevelupGO, numberLevelupText, focusEffect,
           decreaseLevelupEffect, levelBarCanvas, offsetExpVirtualHigh, offsetExpVirtualTime)

    void AddListeners(ShipBase& player);
    bool CanChooseMod() const { return numberLevelup_ > 0; }
    void SetNumberLevelUp(int value, Action<> onComplete);

    // The choice of cards opens and closes.
    void SetFocus(bool focus);

    void OnEnable() override;

private:
    struct Piece {
        float pct;
        Action<> landed;
    };
    // A guardian's shower of coins would otherwise land after the wave's end, too late for its card.
    static constexpr size_t kMostWaiting = 3;
    void Send(float pct, Action<> landed = {});
    Routine Fly();
    void FlyIn(float from, float to);
    void Dim(); // when nothing has come in for a while

    std::deque<Piece> pieces_; // the first one is in flight
    RoutineRef flying_;
    Tween dimming_, badgeFade_;
    int numberLevelup_ = 0;
};
