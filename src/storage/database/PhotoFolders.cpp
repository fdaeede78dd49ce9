/*
 * Joins the relative folder names with the temporary path on each call, so no result depends on an
 * earlier path.
 */
#include "storage/database/PhotoFolders.h"

#include "core/settings/MainSetting.h"
#include "core/tools/mPath.h"

QString PhotoFolders::pathOf(const QString &name) { return mPath::Combine(MainSetting::TempPath(), name); }

QStringList PhotoFolders::all()
{
    QStringList all;
    for (const QString &name : names())
        all.append(pathOf(name));
    return all;
}
