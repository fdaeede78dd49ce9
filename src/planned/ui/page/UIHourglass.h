#pragma once

#include "platform/graphics/PolylineView.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// The indicator for pull to refresh. It shows how far the page is pulled down, and an animated hourglass
// while it loads.
class UIHourglass : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(PolylineView *circle MEMBER s_Circle)
    Q_PROPERTY(Node *sandUp MEMBER s_SandUp)
    Q_PROPERTY(Node *sandDown MEMBER s_SandDown)

public:
    std::function<void(bool)> OnAnim; // called when the animation starts or ends
    double LoopTime = 2;              // seconds for the sand to run through

    double Height() const { return node()->height(); }
    double Energy() const { return m_energy; }
    void SetEnergy(double energy); // 100 is a full pull; no effect during the animation
    bool PlayAnim() const { return m_playAnim; }
    void SetPlayAnim(bool play);

    void SetCircleFillAmount(double part);
    void SetSandUpFillAmount(double part);
    void SetSandDownFillAmount(double part);

    // Steps of the animation, called by the functions above: the ring pulses after a full pull, the sand runs
    // during the animation.
    void Highlight();
    void Anim(bool FillOriginTop, bool Rotate180 = false);

protected:
    void onCreate() override { rest(); }

private:
    Node *body() const { return s_SandUp->parentNode(); }
    Node *circle() const { return static_cast<Node *>(s_Circle->parentItem()); }
    void fill(Node *sand, double bottom, double part) const;
    void stopHighlight();
    void rest();

    PolylineView *s_Circle = nullptr;
    Node *s_SandUp = nullptr, *s_SandDown = nullptr;
    double m_energy = 0;
    bool m_fillOriginTop = false; // true if the hourglass is upside down
    bool m_highlighted = false;
    bool m_playAnim = false;
};
