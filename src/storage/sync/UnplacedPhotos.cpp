#include "storage/sync/UnplacedPhotos.h"

#include "core/texts/Translator.h"
#include "storage/database/DB_NewData.h"
#include "storage/outbox/WorkMessages.h"

void UnplacedPhotos::add(const DB_NewData &entry, const QString &name)
{
    m_photos.insert(entry.UUID2, {entry.Account, name});
}

void UnplacedPhotos::tell(const QString &account) const
{
    QStringList names;
    for (const auto &[UUID, photo] : m_photos.asKeyValueRange()) {
        if (photo.account != account || s_told.contains(UUID))
            continue;
        s_told.insert(UUID);
        names.append(photo.name);
    }
    if (!names.isEmpty())
        WorkMessages::show(Translator::Translate("[[{0}的照片已滿，新照片留在此裝置，有空位時送出]]")
                               .replace("{0}", names.join(Translator::Translate("[[、]]"))));
}
