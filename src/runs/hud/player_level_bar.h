#pragma once
// Shows the ship's experience. New experience flies to this bar as pieces of light. When the bar is full, the
// ship gains a level, and the player can choose a card. While a boss's bar hides this bar, the pieces wait.
#include "ui/widgets/progress_fill_amount_base.h"
#include <deque>

class ShipBase;

class PlayerLevelBar : public Component {
public:
    Need<Image> processImage;
    Need<Graphic> expVirtual;          // a piece of light that flies to the bar
    Need<CanvasGroup> numberLevelupGO; // the badge with the number of cards to choose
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
    // Pieces of experience fly into the bar one by one. If this many wait, a further piece replaces the last
    // one, so that a boss's many coins don't keep the bar busy for long. A piece that brings a level stays.
    static constexpr size_t kMostWaiting = 3;
    void Send(float pct, Action<> landed = {});
    Routine Fly();
    void FlyIn(float from, float to);
    void Dim(); // fades the bar when no new experience has come for a while

    std::deque<Piece> pieces_; // the first piece is flying, the others wait
    RoutineRef flying_;
    Tween dimming_, badgeFade_;
    int numberLevelup_ = 0;
};
