#pragma once

#include <QMap>
#include <QStringList>

// What somebody did to one place of a record's photos. Until it is sent, others may work there as well: it is
// for the picture that its user saw, and for no other. Pictures go by their names.
struct PhotoChange {
    QString folder = {}; // "facility", "property" or "product" …
    QString record = {}; // … with its key, for photos that have an entry of their own
    int place = 1;
    bool removes = false;
    QString seen = unknown;
    QStringList own = {}; // the new picture, then those that waited before it and may have arrived
    QString key = {};     // tells it apart

    static inline const QString unknown = "?"; // entries of earlier versions don't tell what was there
};

// The places for a record's photos, and which picture each has. Others fill them as well. This is the one
// rule for all photos that have places: those of facilities, of assets, and of a report's lines.
class PhotoPlaces {
public:
    static constexpr int ofFacility = 5, ofStock = 1;

    explicit PhotoPlaces(int count) : m_count(count) {}
    void put(int place, const QString &picture) { m_pictures.insert(place, picture); }
    QString at(int place) const { return m_pictures.value(place); }
    bool has(const QString &picture) const { return m_pictures.values().contains(picture); }

    struct Target {
        PhotoChange change;
        int place = 0;        // none: all are taken by others, or what is to be removed isn't there
        bool isThere = false; // the new picture has arrived already
    };
    // Where changes that wait go by now, one after the other. First come those whose place is as they knew
    // it; other photos take the next free one.
    QList<Target> targets(QList<PhotoChange> changes) const;

private:
    int find(const PhotoChange &change) const;
    bool keeps(const PhotoChange &change) const;

    const int m_count;
    QMap<int, QString> m_pictures;
};
