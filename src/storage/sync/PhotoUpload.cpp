/*
 * Sends the local photos named in one column of a waiting record, and replaces each path with the
 * server's name as soon as it is known. run() takes the paths one by one: it looks for a name from
 * an earlier attempt, sends the file if there is none, and lets rename() save the result. A run
 * that stops halfway therefore continues where it ended. The list of paths comes from the text
 * read by the constructor, while changes go to the record as it is saved now.
 */
#include "storage/sync/PhotoUpload.h"

#include "storage/database/DB_Edit.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Saving.h"
#include "storage/records/PhotoColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/SyncForm.h"

// The column must exist in the type, as the result of field() is dereferenced. m_text isn't
// updated later, so paths() keeps returning the original paths after a rename.
PhotoUpload::PhotoUpload(SyncSession &session, const DB_NewData &entry, const RecordType &type,
                         const char *column, const char *member)
    : m_session(session), m_UUID(entry.UUID2), m_type(type), m_column(*type.field(QString(column))),
      m_member(member), m_text(m_column.value<QString>(entry.Record(type).get()))
{}

QStringList PhotoUpload::paths() const
{
    QStringList paths = PhotoColumn(m_text, m_member).names();
    paths.removeIf([this](const QString &name) { return !isLocal(name); });
    return paths;
}

TaskOf<bool> PhotoUpload::run()
{
    const QStringList all = paths();
    // Divides the record's share of the progress among its photos: a share of 0.5 with four photos
    // gives 0.125 each. The minimum of 1 avoids a division by zero if there are none.
    m_session.requestShare /= float(std::max(all.size(), qsizetype(1)));
    for (const QString &path : all) {
        if (!fill)
            co_return false;
        QString name = knownName(path);
        // A known name means that the photo was sent before, so it isn't sent twice. If the file
        // can't be sent, the name stays empty and rename() removes the path.
        if (name.isEmpty() && PhotoFiles::canSend(path)) {
            name = co_await send(path);
            if (name.isEmpty())
                co_return false;
        }
        rename(path, name);
    }
    co_return true;
}

void PhotoUpload::dropLost()
{
    for (const QString &path : paths()) {
        if (PhotoFiles::stateOf(path) == PhotoFiles::Lost)
            rename(path, {});
    }
}

void PhotoUpload::drop(Database &database, const DB_NewData &entry, const RecordType &type,
                       const QString &path)
{
    Transaction together(database.connection());
    if (PhotoFiles::stateOf(path) == PhotoFiles::Lost)
        BlockedWork(database).tellLostPhoto(type, entry);
    Outbox(database).drop(entry);
    together.commit();
}

TaskOf<QString> PhotoUpload::send(QString path)
{
    Tovrin::ServerCommunicator request = m_session.request(route);
    fill(request, path);
    co_await m_session.send(request, SyncSession::sendFailed);
    // A missing name counts as a failure even if the request was accepted, because an empty name
    // would make rename() remove the photo.
    const bool isAccepted = request.Success && SyncForm::isAccepted(request);
    const QString name = isAccepted ? nameOf(request) : QString();
    if (name.isEmpty())
        m_session.failToSend(request);
    co_return name;
}

QString PhotoUpload::knownName(const QString &path) const
{
    // A shared photo is found by its path alone, so that other records can use the name too.
    // Otherwise the record's key is put in front, which keeps the same path in two records apart.
    const auto sent = m_session->Find<DB_SentPhoto>("Photo", isShared ? path : m_UUID + path);
    return sent ? sent->Name : QString();
}

void PhotoUpload::rename(const QString &path, const QString &name)
{
    Outbox outbox(m_session.database());
    Transaction together(m_session->connection());
    // Remembers the name under the same key that knownName() looks for.
    if (!name.isEmpty()) {
        DB_SentPhoto sent;
        sent.UUID = sent.Photo = isShared ? path : m_UUID + path;
        sent.Name = name;
        m_session->connection().InsertOrReplace(sent);
    } else if (const auto entry = outbox.find(m_UUID);
               entry && PhotoFiles::stateOf(path) == PhotoFiles::Lost) {
        BlockedWork(m_session.database()).tellLostPhoto(m_type, *entry);
    }
    // Parses the text of the saved record again, because earlier renames have changed it and
    // m_text still has the old paths.
    Saving(m_session.database()).edit(m_UUID, m_type, [&](DB_TableBase &record) {
        auto &text = m_column.value<QString>(&record);
        PhotoColumn column(text, m_member);
        column.rename(path, name);
        text = column.text();
    });
    // Reads the entry again after the edit. Only a removal can undo a change completely, so a new
    // name skips this check.
    const auto entry = name.isEmpty() ? outbox.find(m_UUID) : nullptr;
    if (entry && changesNothing(*entry))
        outbox.drop(*entry);
    together.commit();
}

// True for an edit that only added photos which were removed since.
bool PhotoUpload::changesNothing(const DB_NewData &entry) const
{
    // Compares the record with its state before the edit. Without a stored edit, or if its Step
    // isn't empty, the answer is false and the entry is kept.
    const auto edit = m_session->Find<DB_Edit>("UUID2", m_UUID);
    const auto before = edit && edit->Step.isEmpty() ? DB_NewData::RecordIn(edit->Before, m_type) : nullptr;
    return before && Columns::changed(*before, *entry.Record(m_type)).isEmpty();
}
