/*
 * Asks listeners to close the model's files, then deletes the folder in a separate task two frames
 * later, when they have had time to react.
 */
#include "storage/migrations/M2020090801.h"

#include "core/tools/TaskHost.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"

#include <QDir>
#include <QFileInfo>

// Takes the path by value, because the coroutine needs it after UP() has returned.
static Task deleteModel(QString folder)
{
    M2020090801::closeModelStore.raise();
    co_await nextFrame();
    co_await nextFrame();
    QDir(folder).removeRecursively();
}

void M2020090801::UP()
{
    DB_Migration_Base::UP();
    // The current community may change before the task deletes the folder.
    const QString folder = QFileInfo(DB_TableBase_rsc::I()->DBPath).path();
    TaskHost::Instance()->start(deleteModel(folder + "/CompDef"));
}
