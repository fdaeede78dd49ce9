#pragma once

#include "core/pictures/CachedPicture.h"
#include "platform/time/Task.h"

#include <QList>

// The pictures that have been downloaded to the temporary folder and those below it: see CachedPicture. Those
// that were shown last stay, so that people without a signal see what they work with.
class StoredPictures {
public:
    static constexpr qint64 MostBytes = 2'000'000'000;

    // Call it whenever a picture is shown. Sets the times of both its files soon after, by which clean()
    // decides. Lists only read the thumbnail, but need both.
    static void markShown(const CachedPicture &picture);

    // Deletes the others in the background. Call it after each start.
    static Task clean();

private:
    static Task markAll();

    static inline QList<CachedPicture> s_shown; // not marked yet
    static inline TaskHandle s_marking;
};
