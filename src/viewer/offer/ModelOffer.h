#pragma once

#include "platform/time/Task.h"
#include "storage/schema/DB_TableBase.h"

// The dialogs and messages around the download of the building's model.
class ModelOffer {
public:
    enum Answer { NoConnection, NoModel, Declined, Accepted };
    // Determines the size of the download and asks the user whether to start it. If there is no connection or
    // no model, shows the reason instead.
    static TaskOf<Answer> ask(bool full);
    static QString Text(Answer answer); // why there is no model on this device
    // Returns false if the user closes the panel. The download then continues, and a banner shows the result.
    static TaskOf<bool> download(bool full, std::function<void()> OnClosed);
    // Shows the progress of any download.
    static void Follow(DB_TableBase::InfoState state, const QString &text, float percent);

    // The actions of the side menu.
    static Task DownloadBIM();
    static void ClearBIM();
};
