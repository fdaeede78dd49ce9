#pragma once

#include "storage/FirstSync.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"
#include "viewer/store/ModelIndexDB_V2.h"
#include "viewer/store/ModelServer.h"

#include <QDir>

// A device without a model, and a building with this number of parts.
class FirstModel : public FirstSync {
public:
    explicit FirstModel(int parts) : FirstSync(0, {"--parts", QString::number(parts)}) {}

    // The time of a complete download in seconds. Each round begins without a model.
    static double run(int rounds = 1)
    {
        return timed(
            [] {
                forget();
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
            rounds);
    }

private:
    static void forget()
    {
        J_Extensions::Close();
        ModelServer::forget();
        if (!ModelDBProcessor_V2::ClearBIM() || !QDir(ModelIndexDB_V2::DBPath()).removeRecursively())
            qFatal("The last model is still there");
    }
};
