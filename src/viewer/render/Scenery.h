#pragma once

#include "viewer/render/ViewCamera.h"

#include <QColor>
#include <QImage>
#include <QRectF>

// All that is drawn besides the pieces, and from where.
struct Scenery {
    // A picture that lies flat in the building: the plan of a floor.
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
    QColor background = Qt::white; // transparent: what lies behind the view shows
    Sheet sheet;
    bool building = true;           // or only the services
    float cover = 0;                // how opaque services are behind what hides them
    float fadeFrom = 6, fadeTo = 8; // metres, within which that ends

    bool operator==(const Scenery &) const = default;
};
