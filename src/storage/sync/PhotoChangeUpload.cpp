#include "storage/sync/PhotoChangeUpload.h"

#include "core/net/ServerCommunicator.h"
#include "platform/data/WholeFile.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Sending.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sync/PhotoKind.h"
#include "storage/sync/PhotoTargets.h"
#include "storage/sync/PhotoUpload.h"
#include "storage/sync/WatchedPhotos.h"

Task PhotoChangeUpload::run()
{
    QStringList due = this->due();
    co_await WatchedPhotos(m_session).deleteEarlier();
    for (const QString &key : std::as_const(due)) {
        if (moveToFile(key))
            co_await nextFrame();
    }
    const int all = int(due.size());
    PhotoTargets targets(m_session);
    try {
        while (!due.isEmpty()) {
            const PhotoPlaces::Target target = co_await targets.next(due);
            due.removeOne(target.change.key);
            const auto attempt = m_session.attempt(target.change.key);
            if (!mayBeSent(target))
                continue;
            const int index = all - int(due.size()) - 1;
            if (!co_await send(target.change.key, target.place, index, all))
                continue;
            if (const QString again = co_await targets.receive(target.change, target.place); !again.isNull())
                due.append(again);
        }
    } catch (const SyncFailure &) { // photos aren't sent without the latest changes by others
    }
    m_session.unplaced.tell(m_session.database());
    co_await nextFrame();
}

QStringList PhotoChangeUpload::due() const
{
    QStringList due;
    for (const RecordType *type : m_session->Tables) {
        const auto isKind = [type](const PhotoKind *kind) { return type == &kind->entries; };
        if (std::ranges::any_of(PhotoKind::all(), isKind))
            due += Sending(m_session.database()).due(*type);
    }
    return due;
}

// Earlier versions saved each photo in its entries. Moves it to a file, because long entries stop the app,
// and would have to be kept for some minutes after they were sent. False if there is nothing to move.
bool PhotoChangeUpload::moveToFile(const QString &key) const
{
    const auto entry = WaitingPhotos::isAddress(key) ? Outbox(m_session.database()).find(key) : nullptr;
    if (!entry)
        return false;
    const RecordType &type = PhotoKind::of(*entry).entries;
    const auto record = entry->Record(type);
    QByteArray none, &photo = record ? type.field(u"upload_img")->value<QByteArray>(record.get()) : none;
    if (photo.isEmpty() || !PhotoFiles::save(WaitingPhotos::pathOf(key), photo))
        return false;
    photo = QByteArray();
    entry->SetRecord(*record);
    m_session->Execute({R"(update "DB_NewData" set "Content" = ? where "UUID2" = ?)", {entry->Content, key}});
    return true;
}

// False if the photo can't or needn't be sent now. In that case, the entry was blocked or dropped, or it
// waits for a free place.
bool PhotoChangeUpload::mayBeSent(const PhotoPlaces::Target &target)
{
    Outbox outbox(m_session.database());
    const auto entry = outbox.find(target.change.key);
    if (!entry || BlockedWork(m_session.database()).block(outbox.typeOf(*entry), *entry))
        return false;
    if (target.place > 0 && !target.isThere)
        return true;
    if (target.isThere && PhotoKind::of(*entry).isPlacedAtOnce)
        WatchedPhotos(m_session).add(*entry, target.place); // the response was lost
    if (target.isThere || target.change.removes)
        outbox.drop(*entry);
    else
        m_session.unplaced.add(*entry, outbox.subject(outbox.typeOf(*entry), *entry));
    return false;
}

TaskOf<bool> PhotoChangeUpload::send(QString key, int place, int index, int count)
{
    const auto entry = Outbox(m_session.database()).find(key);
    const PhotoKind &kind = PhotoKind::of(*entry);
    const std::shared_ptr<DB_TableBase> record = entry->Record(kind.entries);
    if (WaitingPhotos::isAddress(key))
        kind.setPlace(*record, key, place);
    if (!readPhoto(kind, *record, *entry))
        co_return false;
    const QString changed = kind.placeName(*record);
    if (m_failed.contains(changed))
        co_return false;
    m_session.showProgress("[[正在上傳圖片，這可能會花一些時間]]...", float(index) / float(count));
    Tovrin::ServerCommunicator request = m_session.request(kind.route);
    kind.fill(request, *record);
    const bool isAccepted = co_await m_session.post(request, 1 / float(count));
    if (!isAccepted) {
        if (WaitingPhotos::changeOf(key).removes)
            m_session.fail(SyncSession::sendFailed);
        else
            m_session.failToSend(request);
        if (Outbox(m_session.database()).state(*entry) == Outbox::State::Waiting)
            m_failed.insert(changed); // a refused photo leaves its place to others
        co_return false;
    }
    kind.accept(m_session.database(), *entry, *record, request);
    co_return true;
}

// Reads the photo from its file, unless the entry contains it. False if it can't be sent.
bool PhotoChangeUpload::readPhoto(const PhotoKind &kind, DB_TableBase &record, const DB_NewData &entry) const
{
    auto &photo = kind.entries.field(u"upload_img")->value<QByteArray>(&record);
    if (!photo.isEmpty() || !WaitingPhotos::isAddress(entry.UUID2) ||
        WaitingPhotos::changeOf(entry.UUID2).removes)
        return true;
    const QString path = WaitingPhotos::pathOf(entry.UUID2);
    if (!PhotoFiles::canSend(path)) {
        PhotoUpload::drop(m_session.database(), entry, kind.entries, path);
        return false;
    }
    photo = WholeFile::read(path).value_or(QByteArray());
    if (photo.isEmpty())
        m_session.fail(SyncSession::sendFailed);
    return !photo.isEmpty();
}
