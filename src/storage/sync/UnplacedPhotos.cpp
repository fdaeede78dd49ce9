/*
 * Collects entries that wait for a photo place, and then reports them in two ways: each entry gets
 * a reason that names all of them, whatever their account, while the message names only those of
 * the current account.
 */
#include "storage/sync/UnplacedPhotos.h"

#include "core/texts/Translator.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/Database.h"
#include "storage/outbox/WorkMessages.h"

void UnplacedPhotos::add(const DB_NewData &entry, const QString &name, const QStringList &photos)
{
    // The key includes the photos, so an entry is told again once its photos differ.
    m_photos.insert(entry.UUID2, {entry.Account, name, entry.UUID2 + photos.join('\n')});
}

static QString textFor(QStringList names)
{
    constexpr int most = 3;
    // The names A, A, B, C and D become A, B and C with "…".
    names.removeDuplicates();
    const QString more = names.size() > most ? "…" : "";
    return Translator::Translate("[[{0}的照片已滿，新照片留在此裝置，有空位時送出]]")
        .replace("{0}", names.mid(0, most).join(Translator::Translate("[[、]]")) + more);
}

void UnplacedPhotos::tell(Database &database) const
{
    QStringList all, own;
    bool isNew = false;
    for (const Photo &photo : m_photos) {
        all.append(photo.name);
        if (photo.account != database.workplace.account)
            continue;
        own.append(photo.name);
        isNew |= !s_told.contains(photo.key);
        s_told.insert(photo.key);
    }
    for (const QString &UUID : m_photos.keys())
        database.Reasons[UUID] = textFor(all);
    if (isNew)
        WorkMessages::show(textFor(own));
}
