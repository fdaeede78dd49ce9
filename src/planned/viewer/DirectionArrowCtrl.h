/*
 * Lets an owner place, turn, show and remove the arrow. These functions act on the component's own
 * node, while the animation moves ArrowRT, relative to it. Enabling starts the endless animation,
 * and disabling must end it.
 */
#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

// An animated arrow that shows a direction.
class DirectionArrowCtrl : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)

public:
    void SetPosition(QPointF pos) { node()->setAnchoredPosition(pos); }
    void SetRotation(double angle) { node()->setAngle(angle); } // degrees from straight up, anticlockwise
    void SetActive(bool active) { node()->setActive(active); }
    bool GetActiveSelf() const { return node()->active(); }
    void DestroySelf() { node()->destroy(); }

protected:
    void onEnable() override { PlayAnim(); }
    void onDisable() override;

private:
    void PlayAnim();

    Node *ArrowRT = nullptr;
};
