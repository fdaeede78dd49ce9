#pragma once

#include "practice/sync/SamplePicture.h"

#include <QByteArray>
#include <QMap>
#include <QStringList>

// The company's pictures by path below the portal. Those of the sample data are drawn when they are
// requested.
class PhotoStore {
public:
    void keep(const QString &path, const QByteArray &bytes) { m_sent[path] = bytes; }
    void draw(const QString &path, const QString &subject) { m_drawn[path] = subject; }

    QByteArray find(const QString &path) const; // null if there is none
    const QMap<QString, QByteArray> &sent() const { return m_sent; }

private:
    QMap<QString, QByteArray> m_sent;
    QMap<QString, QString> m_drawn;
};
