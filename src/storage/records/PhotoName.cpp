/*
 * Tells local photo paths from server names, and builds the address to load a photo from.
 */
#include "storage/records/PhotoName.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"

bool PhotoName::isLocal(const QString &name, int community)
{
    // For community 12, "12/a.jpg" and "a.jpg" are server names, while "/data/a.jpg" is local.
    return name.contains('\\') || (name.contains('/') && !name.startsWith(QString::number(community)));
}

QString PhotoName::address(const QString &name, const QString &folder)
{
    if (name.isEmpty())
        return "";
    if (isLocal(name, OAuthController::COMID()))
        return name;
    return MainSetting::Remote_Server() + folder + name;
}
