#pragma once

#include "platform/time/Task.h"

// What people are asked and told around the download of the building's model.
class ModelOffer {
public:
    enum Answer { NotAsked, Declined, Accepted };
    // Tells how large it is under the loading panel; or why it can't be had, and asks nothing.
    static TaskOf<Answer> ask(bool full);
    // False if the user didn't wait for its end: it goes on by itself.
    static TaskOf<bool> download(bool full, std::function<void()> OnClosed);

    // Of the side menu.
    static Task DownloadBIM();
    static void ClearBIM();
};
