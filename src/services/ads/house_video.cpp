/*
 * Plays the house film as a progress bar, whose completion counts as having seen it, and lays out
 * the house banner.
 */
#include "services/ads/house_video.h"

COMPONENT(HouseVideoPopup);
COMPONENT(HouseBanner);

void HouseVideoPopup::OnCreate() {
    skipButton->onClick.Add(this, [this] { Hide(); });
}

void HouseVideoPopup::OnShow() {
    seen_ = false;
    // The bar runs from 0 to 1, so 5 seconds need a speed of 0.2.
    progress->speed = 1 / seconds;
    progress->FillBar(0, 1);
    progress->AddOnComplete({this, [this] {
                                 seen_ = true;
                                 Hide();
                             }});
}

void HouseBanner::OnCreate() {
    closeButton->onClick.Add(this, [this] {
        strip->object.SetActive(false);
        onClosed();
    });
}

void HouseBanner::Place(Vec2 points, bool atBottom) {
    points.x = points.x > 0 ? std::min(points.x, kScreenWidth) : kScreenWidth;
    const Vec2 edge{0.5f, atBottom ? 0.f : 1.f};
    strip->SetAnchors(edge, edge);
    strip->SetPivot(edge);
    // Scales points to canvas units: with a reference width of 1080, 320x50 becomes 960x150.
    strip->SetSize(points * (Get<Canvas>()->reference.x / kScreenWidth));
    strip->SetAnchoredPosition({});
}
