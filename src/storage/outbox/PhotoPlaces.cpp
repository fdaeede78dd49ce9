/*
 * Plays the pending changes through on a copy of the places, so that each change sees the result
 * of those before it. targets() sets the order, and find() looks for a place: the original one,
 * then one that already has the picture, then a free one.
 */
#include "storage/outbox/PhotoPlaces.h"

#include <algorithm>

QList<PhotoPlaces::Target> PhotoPlaces::targets(QList<PhotoChange> changes) const
{
    std::ranges::stable_partition(changes, [this](const PhotoChange &change) { return keeps(change); });
    PhotoPlaces now = *this;
    QList<Target> targets;
    for (const PhotoChange &change : std::as_const(changes)) {
        const QString picture = change.removes ? QString() : change.own.value(0, change.key);
        const int place = now.find(change);
        // Must be checked before put() below, which would make every new picture look as if the
        // server had it.
        const bool isThere = !change.removes && (now.isAt(place, picture) || now.isAt(place, change.file));
        targets.append({change, place, isThere});
        if (place > 0)
            now.put(place, picture, change.file);
    }
    return targets;
}

int PhotoPlaces::find(const PhotoChange &change) const
{
    if (keeps(change))
        return change.place;
    for (const QString &name : change.own + QStringList(change.file)) {
        for (const int place : m_pictures.keys()) {
            if (isAt(place, name))
                return place;
        }
    }
    for (int i = 0; i < m_count && !change.removes; ++i) {
        // Starts at the wanted place and wraps around: with 5 places and place 4, it tries 4, 5,
        // 1, 2, 3.
        const int place = (change.place - 1 + i) % m_count + 1;
        if (at(place).isEmpty())
            return place;
    }
    return 0;
}

bool PhotoPlaces::keeps(const PhotoChange &change) const
{
    const auto isHere = [&](const QString &name) { return isAt(change.place, name); };
    return change.seen == PhotoChange::unknown || change.seen == at(change.place) || isHere(change.file) ||
           std::ranges::any_of(change.own, isHere);
}

bool PhotoPlaces::isAt(int place, const QString &name) const
{
    return !name.isEmpty() && m_pictures.value(place).contains(name);
}

bool PhotoPlaces::has(const QString &picture) const
{
    return std::ranges::any_of(m_pictures.keys(), [&](int place) { return isAt(place, picture); });
}
