#pragma once

#include "platform/time/Task.h"
#include "storage/schema/DB_TableBase.h"

// What people are asked and told around the download of the building's model.
class ModelOffer {
public:
    static inline const QString List = "model"; // NoData: whether there is one is known
    enum Answer { NotAsked, Declined, Accepted };
    // Tells how large it is under the loading panel; or why it can't be had, and asks nothing.
    static TaskOf<Answer> ask(bool full);
    // False if the user didn't wait for its end: it goes on by itself, and a banner tells how it ended.
    static TaskOf<bool> download(bool full, std::function<void()> OnClosed);
    static void Follow(DB_TableBase::InfoState state, const QString &text, float percent); // all downloads

    // Of the side menu.
    static Task DownloadBIM();
    static void ClearBIM();
};
