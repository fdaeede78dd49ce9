#pragma once

#include "platform/time/Task.h"

#include <memory>

// What people are asked and told around the download of the building's model.
class ModelOffer {
public:
    enum Answer { NotAsked, Declined, Accepted };
    // Tells how large it is under the loading panel; or why it can't be had, and asks nothing.
    static Task ask(bool full, std::shared_ptr<Answer> answer);
    static Task download(bool full, std::function<void()> OnClosed);

    // Of the side menu.
    static Task DownloadBIM();
    static void ClearBIM();
};
