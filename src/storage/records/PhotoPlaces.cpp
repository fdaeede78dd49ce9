/*
 * Works out where waiting photo changes should go. Each change is placed on a copy of the current
 * places that already includes the changes before it, so two of them don't take the same free
 * place.
 */
#include "storage/records/PhotoPlaces.h"

#include "storage/records/WaitingPhotos.h"

QList<PhotoPlaces::Target> PhotoPlaces::targets(QStringList changes) const
{
    // Changes that still fit their place go first, so that a displaced photo can't take it from
    // them. The order within both groups is kept.
    std::ranges::stable_partition(changes,
                                  [this](const QString &key) { return keeps(WaitingPhotos::changeOf(key)); });
    PhotoPlaces now = *this;
    QList<Target> targets;
    for (const QString &key : std::as_const(changes)) {
        const PhotoChange change = WaitingPhotos::changeOf(key);
        const QString picture = change.removes ? QString() : change.own.value(0, key);
        const int place = now.find(change);
        // This must be compared before put() below, which would make the two equal.
        targets.append({key, place, !picture.isEmpty() && now.m_pictures.value(place) == picture});
        if (place > 0)
            now.put(place, picture);
    }
    return targets;
}

int PhotoPlaces::find(const PhotoChange &change) const
{
    if (keeps(change))
        return change.place;
    for (const QString &picture : change.own) {
        // Places count from 1, and key() gives 0 for a picture that isn't there, so 0 means not
        // found.
        if (const int place = m_pictures.key(picture))
            return place;
    }
    for (int i = 0; i < m_count && !change.removes; ++i) {
        // The search starts at the wanted place and wraps around: with 5 places and place 4 it
        // tries 4, 5, 1, 2, 3.
        const int place = (change.place - 1 + i) % m_count + 1;
        if (m_pictures.value(place).isEmpty())
            return place;
    }
    return 0;
}

bool PhotoPlaces::keeps(const PhotoChange &change) const
{
    const QString now = m_pictures.value(change.place);
    return change.seen == PhotoChange::unknown || change.seen == now || change.own.contains(now);
}
