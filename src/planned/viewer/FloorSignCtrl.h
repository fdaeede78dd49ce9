#pragma once

#include "viewer/controls/CarouselController.h"

// Shows the current floor while the dial is hidden. A tap opens the list of floors. It slides in and out at
// the side.
class FloorSignCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(bool shown MEMBER IsFadeIn)
    Q_PROPERTY(CarouselController *carousel MEMBER m_carousel)

public:
    bool IsFadeIn = false;
    std::function<void()> OnFloor; // open the list of floors

    void FadeIn();
    void FadeOut();

protected:
    void onStart() override;

private:
    void slide(bool in);
    void BtnFloor_Click();

    CarouselController *m_carousel = nullptr; // may be null
    double ShowPos = 0, HidePos = 0;
};
