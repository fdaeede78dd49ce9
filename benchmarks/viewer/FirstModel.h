#pragma once

#include "storage/FirstSync.h"
#include "viewer/store/ModelDBProcessor_V2.h"

// A device without a model, and a building of so many parts.
class FirstModel : public FirstSync {
public:
    explicit FirstModel(int parts) : FirstSync(0, {"--parts", QString::number(parts)}) {}

    // The whole download, in seconds.
    static double run()
    {
        return timed(
            [] {
                QString last;
                ModelDBProcessor_V2::OnSyncProgress.add(
                    [&](auto, const QString &text, float) { last = text; });
                QEventLoop loop;
                TaskHost::DoAndWait(ModelDBProcessor_V2::SyncBIM({}, true), [&] { loop.quit(); });
                loop.exec();
                ModelDBProcessor_V2::OnSyncProgress.clear();
                if (last != "同步完成")
                    qFatal("%s", qPrintable(last));
            },
            1);
    }
};
