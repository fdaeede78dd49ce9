#pragma once

#include "platform/tree/Component.h"

#include <QColor>
#include <QPointF>

namespace ui_corvane {

// The ripple under the finger.
class ui_highlight : public Component {
    Q_OBJECT

public:
    void PlayAnim(QPointF position); // on the stage, y up
    void SetColor0(const QColor &color);
    void SetColor1(const QColor &color); // of the circle
    void DestroySelf();

private:
    Node *circle() const;
};

} // namespace ui_corvane
