#pragma once

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "ui/helpers/PointerHandlerCtrl.h"

// The figure that the user drags from its box onto the plan to choose a position. There it shows four arrows,
// which open the 3D view in their direction.
class StickmanController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *avatar MEMBER AvatarRT)
    Q_PROPERTY(CanvasGroup *arrows MEMBER ArrowPanel)
    Q_PROPERTY(Button *top MEMBER TopBTN)
    Q_PROPERTY(Button *right MEMBER RightBTN)
    Q_PROPERTY(Button *bottom MEMBER BotBTN)
    Q_PROPERTY(Button *left MEMBER LeftBTN)

public:
    std::function<void(int Direction)> OnGoingIn; // 0 is up on the screen, then clockwise
    std::function<void(bool Pinned)> OnPinned;

    bool Pinned() const { return m_pinned; }
    QPointF Feet() const; // in pixels of the parent, from its upper left corner
    void MoveTo(QPointF feet);
    void PinToPoint(QPointF feet);
    void BackToBox(const Node *instead = nullptr); // animated

    static double GetAngle(double d); // the lean for a movement of `d` pixels
    static QString GetIMG(double angle);

protected:
    void onStart() override;

private:
    void OnPointerDown(const PointerEvent &e);
    void OnDrag(const PointerEvent &e);
    void OnPointerUp();
    void follow(QPointF position);
    void rest();
    void pose(const QString &picture, const QColor &color);
    void showArrows(bool shown);
    void setPinned(bool pinned);

    Node *AvatarRT = nullptr;
    CanvasGroup *ArrowPanel = nullptr;
    Button *TopBTN = nullptr, *RightBTN = nullptr, *BotBTN = nullptr, *LeftBTN = nullptr;
    QPointF Orig;
    QPointF AvatarSize;
    double AvatarPosY = 0;
    bool m_pinned = false;
};
