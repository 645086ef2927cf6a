#include "foundation/prelude.h"

// A spark that runs around a card, from corner to corner. It also runs while the game is paused.
class ModItemMoveDot : public Component {
public:
    std::vector<Ref<Transform>> corners; // objects at the card's corners; the spark begins at the first
    float timeMovePerEdge = 0.2f;
    FIELDS(Component, corners, timeMovePerEdge)

    void OnEnable() override {
        began_ = Clock::real;
        OnFrame(); // otherwise the spark would be in the card's middle for a frame
    }
    void OnFrame() override {
        const double edges = (Clock::real - began_) / timeMovePerEdge;
        auto corner = [&](size_t ahead) {
            return corners[(size_t(edges) + ahead) % corners.size()]->Position();
        };
        transform.SetPosition(Lerp(corner(0), corner(1), float(edges - std::floor(edges))));
    }

private:
    double began_ = 0;
};
COMPONENT(ModItemMoveDot);
