/*
 * Finds photos by place and lays the pending changes of this device over the stored photos.
 * PhotoPlaces decides which place each change hits, and the list is then edited in that order.
 */
#include "storage/views/PhotoSlot.h"

#include "storage/outbox/PhotoPlaces.h"
#include "storage/records/WaitingPhotos.h"

QString PhotoSlot::addressAt(const QList<PhotoSlot> &photos, int place)
{
    const auto photo = std::ranges::find(photos, place, &PhotoSlot::I);
    return photo == photos.end() ? QString() : photo->full;
}

QList<PhotoSlot> PhotoSlot::withChanges(QList<PhotoSlot> stored, const QStringList &changes, int count)
{
    PhotoPlaces places(count);
    for (const PhotoSlot &photo : std::as_const(stored))
        places.put(photo.I, WaitingPhotos::pictureAt(photo.full));
    // Place 0 means that no place is free. With a count of 4, such photos are numbered 5, 6 and so
    // on, so they never collide with real places.
    for (const auto &[change, place, isThere] : places.targets(WaitingPhotos::changesOf(changes))) {
        const QString &key = change.key;
        const auto photo = std::ranges::find(stored, place, &PhotoSlot::I);
        // Tested first, so that a removal is never shown as a photo.
        if (change.removes)
            stored.removeIf([at = place](const PhotoSlot &each) { return each.I == at; });
        else if (place == 0)
            stored.append({.I = ++count, .thumbnail = key, .full = key, .waits = true});
        else if (photo == stored.end())
            stored.append({place, key, key});
        else
            *photo = {place, key, key};
    }
    return stored;
}
