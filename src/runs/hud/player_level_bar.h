#pragma once
// Experience toward the ship's next level. Each gain flies in as a piece of light, and the bar grows when the
// piece lands. A level is gained when the last piece has filled the bar; then the player can choose a card.
// While a boss's bar is shown in place of this bar, the pieces wait.
#include "ui/widgets/progress_fill_amount_base.h"
#include <deque>

class ShipBase;

class PlayerLevelBar : public Component {
public:
    Need<Image> processImage;
    Need<Graphic> expVirtual;     // the piece that flies in
    Need<Object> numberLevelupGO; // the badge with the number of cards to choose
    Need<Text> numberLevelupText;
    Need<Particles> focusEffect;           // played when the choice of cards opens
    Need<Particles> decreaseLevelupEffect; // played when the number on the badge changes
    Need<Canvas> levelBarCanvas;           // shows the bar in front of the popup with the cards
    float offsetExpVirtualHigh = 50, offsetExpVirtualTime = 0.3f;
    FIELDS(Component, processImage, expVirtual, numberLevelupGO, numberLevelupText, focusEffect,
           decreaseLevelupEffect, levelBarCanvas, offsetExpVirtualHigh, offsetExpVirtualTime)

    void AddListeners(ShipBase& player);
    bool CanChooseMod() const { return numberLevelup_ > 0; }
    void SetNumberLevelUp(int value, Action<> onComplete);

    // Call it with true when the choice of cards opens, and with false when it closes.
    void SetFocus(bool focus);

    void OnEnable() override;

private:
    struct Piece {
        float pct;
        Action<> landed;
    };
    // When this many pieces are waiting, a new piece replaces the last one. Otherwise the many coins of a
    // boss would keep the bar busy beyond the end of the wave, when the player chooses cards.
    static constexpr size_t kMostWaiting = 3;
    void Send(float pct, Action<> landed = {});
    Routine Fly();
    void FlyIn(float from, float to);
    void Dim(); // fades the bar when no piece has come in for a while

    std::deque<Piece> pieces_; // the first one is in flight
    RoutineRef flying_;
    Tween dimming_, badgeFade_;
    int numberLevelup_ = 0;
};
