#pragma once

#include "viewer/render/ViewCamera.h"

#include <QColor>
#include <QImage>
#include <QRectF>

// The camera, and everything that is drawn besides the pieces.
struct Scenery {
    // A horizontal picture in the building, such as a floor plan.
    struct Sheet {
        QImage picture;
        QPointF centre; // x and z
        QSizeF size;    // metres
        float height = 0;
        float alpha = 1;
        bool visible = false;
        bool operator==(const Sheet &other) const
        {
            return picture.cacheKey() == other.picture.cacheKey() && centre == other.centre &&
                   size == other.size && height == other.height && alpha == other.alpha &&
                   visible == other.visible;
        }
    };

    ViewCamera camera;
    QColor background = Qt::white; // a transparent colour shows the items behind the view
    Sheet sheet;
    bool building = true;           // if false, only services are drawn
    float cover = 0;                // opacity of hidden services
    float fadeFrom = 6, fadeTo = 8; // metres between which hidden services fade out

    bool operator==(const Scenery &) const = default;
};
