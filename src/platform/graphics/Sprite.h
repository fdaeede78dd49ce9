#pragma once

#include <QPointF>
#include <QRectF>
#include <QString>
#include <QUrl>

// A packaged picture: a whole file or one frame of a sheet. It is empty without a source.
struct Sprite {
    QString name;
    QUrl source;
    QSizeF sheet;               // size of the whole file
    QRectF frame;               // the part to show, from the sheet's upper left corner
    QPointF pivot = {0.5, 0.5}; // fraction of the frame, from its lower left corner

    // All frames of the sheet at this path, or the picture itself. See Resources.
    static QList<Sprite> at(const QString &path);

    QSizeF size() const { return frame.size(); }
    explicit operator bool() const { return !source.isEmpty(); }
    bool operator==(const Sprite &) const = default;
};
