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

    // Deletes the others in the background, and those that were only shown before the last sign-out. Call it
    // after each start.
    static Task clean();
    // Deletes the pictures that the user has seen. If the app is killed meanwhile, the next start continues.
    static void signOut();

private:
    static Task markAll();

    static inline QList<CachedPicture> s_shown; // not marked yet
    static inline TaskHandle s_marking;
};
