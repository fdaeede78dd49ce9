#pragma once

#include "core/tools/TaskHost.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"

#include <QEventLoop>

// Synchronises the module for repairs completely, and ends the benchmark after an error.
inline void synchronise()
{
    QString last;
    const auto database = DB_TableBase_rsc::I();
    const auto listener =
        database->OnSyncProgress.add([&](auto, const QString &text, float) { last = text; });
    QEventLoop loop;
    TaskHost::DoAndWait(database->SyncAll(), [&] { loop.quit(); });
    loop.exec();
    database->OnSyncProgress.remove(listener);
    if (last != "同步完成")
        qFatal("%s", qPrintable(last));
}
