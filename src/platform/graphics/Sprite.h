#pragma once

#include <QPointF>
#include <QRectF>
#include <QString>
#include <QUrl>

// A picture that an image can show: a whole file, or one frame of a sheet. Without a source it is none.
struct Sprite {
    QString name;
    QUrl source;
    QSizeF sheet;               // size of the whole file
    QRectF frame;               // the part to show, from the sheet's upper left corner
    QPointF pivot = {0.5, 0.5}; // fraction of the frame, from its lower left corner

    // Those of the sheet at this path, or the only one of a plain picture: see Resources.
    static QList<Sprite> at(const QString &path);

    QSizeF size() const { return frame.size(); }
    explicit operator bool() const { return !source.isEmpty(); }
    bool operator==(const Sprite &) const = default;
};
