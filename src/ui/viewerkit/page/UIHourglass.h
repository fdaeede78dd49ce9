#pragma once

#include "platform/graphics/PolylineView.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// Shows how far a page is pulled down, then that it loads: its sand runs, and it turns each time it is empty.
class UIHourglass : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(PolylineView *circle MEMBER s_Circle)
    Q_PROPERTY(Node *sandUp MEMBER s_SandUp)
    Q_PROPERTY(Node *sandDown MEMBER s_SandDown)

public:
    std::function<void(bool)> OnAnim; // it begins or ends to play
    double LoopTime = 2;              // seconds in which the sand runs down

    double Height() const { return node()->height(); }
    double Energy() const { return m_energy; }
    void SetEnergy(double energy); // up to 100, a full pull; nothing while it plays
    bool PlayAnim() const { return m_playAnim; }
    void SetPlayAnim(bool play);

    void SetCircleFillAmount(double part);
    void SetSandUpFillAmount(double part);
    void SetSandDownFillAmount(double part);

    // Run by themselves: the ring pulses until it is let go, the sand runs as long as the animation plays.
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
    bool m_fillOriginTop = false; // the glass stands on its head
    bool m_highlighted = false;
    bool m_playAnim = false;
};
