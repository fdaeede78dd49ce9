#pragma once

#include "viewer/controls/CarouselController.h"

// Tells the floor in place of the dial, and opens the list of floors. It slides in and out at the side.
class FloorSignCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(bool shown MEMBER IsFadeIn)
    Q_PROPERTY(CarouselController *carousel MEMBER m_carousel)

public:
    bool IsFadeIn = false;
    std::function<void()> OnFloor; // the list of floors is wanted

    void FadeIn();
    void FadeOut();

protected:
    void onStart() override;

private:
    void slide(bool in);
    void BtnFloor_Click();

    CarouselController *m_carousel = nullptr; // may be absent
    double ShowPos = 0, HidePos = 0;
};
