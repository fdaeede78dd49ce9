#pragma once

#include <QMap>
#include <QStringList>

// An unsent change to one photo place of a record. Others may change the same place meanwhile, so the change
// only applies to the picture that the user saw. Pictures are identified by their names.
struct PhotoChange {
    QString folder = {}; // the kind of object, such as "facility": see PhotoKind
    QString record = {}; // the record's key, for photos with their own outbox entry
    int place = 1;
    bool removes = false;
    QString seen = unknown;
    QStringList own = {}; // the new picture, then earlier unsent ones that the server may have received
    QString key = {};     // the UUID of its outbox entry, for photos that have their own
    // The file name with which the new picture is sent. It identifies the picture if the server has encoded
    // it anew.
    QString file = {};

    // The value of `seen` for entries of earlier versions, which don't contain the previous picture.
    static inline const QString unknown = "?";
};

// The photo places of a record, with the picture in each. Decides the place of a new photo if others have
// added photos meanwhile. Used for the photos of facilities, assets, consumables and the equipment lines of
// reports.
class PhotoPlaces {
public:
    static constexpr int ofFacility = 5, ofStock = 1;

    explicit PhotoPlaces(int count) : m_count(count) {}
    void put(int place, const QString &picture, const QString &file = {})
    {
        m_pictures.insert(place, {picture, file});
    }
    QString at(int place) const { return m_pictures.value(place).value(0); }
    bool has(const QString &picture) const;

    struct Target {
        PhotoChange change;
        int place = 0;        // 0 if all places are taken, or the picture to remove is gone
        bool isThere = false; // the server already has the new picture
    };
    // Returns the current place of each pending change. Changes whose place is still as the user saw it come
    // first; other photos take the next free place.
    QList<Target> targets(QList<PhotoChange> changes) const;

private:
    int find(const PhotoChange &change) const;
    bool keeps(const PhotoChange &change) const;
    bool isAt(int place, const QString &name) const;

    const int m_count;
    QMap<int, QStringList> m_pictures; // the names of each picture: its own, and that of its file if known
};
