#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Ref.h"

#include <QRectF>
#include <QString>

class Node;

// The place of the last tap. People tap twice, or again because nothing seems to happen. If something else
// has come to this place meanwhile, they don't mean it.
class TappedPlace {
public:
    explicit TappedPlace(QPointF point); // in window coordinates
    TappedPlace(const TappedPlace &) = delete;
    TappedPlace &operator=(const TappedPlace &) = delete;

    // True if a tap at this point would press something that wasn't here at the last tap, and that could be
    // pressed only just now.
    bool hasJustChanged(QPointF point);
    void restart(); // what is here now counts as new once more

private:
    void look();
    bool isAsTapped() const;

    QPointF m_point; // on the stage
    Ref<Node> m_tapped;
    Ref<Node> m_canvas; // of the tapped node, like its name and area
    QString m_name;
    QRectF m_area;
    Ref<Node> m_there; // what a tap would press now
    double m_since = 0;
    Subscription m_frames;
};
