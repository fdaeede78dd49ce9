#pragma once

#include <QMap>
#include <QStringList>

struct PhotoChange;

// The places for a record's photos, and which picture each has: see PhotoChange. Others fill them as well.
class PhotoPlaces {
public:
    static constexpr int ofFacility = 5, ofStock = 1;

    explicit PhotoPlaces(int count) : m_count(count) {}
    void put(int place, const QString &picture) { m_pictures.insert(place, picture); }

    struct Target {
        QString key;          // of the change
        int place = 0;        // none: all are taken by others, or what is to be removed isn't there
        bool isThere = false; // the new picture has arrived already
    };
    // Where changes that wait go by now, one after the other. First come those whose place is as they knew
    // it; other photos take the next free one.
    QList<Target> targets(QStringList changes) const;

private:
    int find(const PhotoChange &change) const;
    bool keeps(const PhotoChange &change) const;

    const int m_count;
    QMap<int, QString> m_pictures;
};
