#include "sync/PhotoUpload.h"

#include "records/PhotoColumn.h"
#include "records/PhotoFiles.h"
#include "sync/SyncForm.h"
#include "sync/SyncOutbox.h"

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

Task PhotoUpload::run(bool *success)
{
    for (const QString &path : paths()) {
        if (!fill && !hasNoPlace)
            co_return;
        QString name = sent ? sent->value(path) : QString();
        if (name.isEmpty() && !hasNoPlace && PhotoFiles::canSend(path)) {
            co_await send(path, &name);
            if (name.isEmpty()) {
                m_session.fail(SyncSession::sendFailed);
                co_return;
            }
        }
        SyncOutbox(m_session.database()).edit(m_UUID, m_type, [&](void *record) {
            auto &text = m_column.value<QString>(record);
            PhotoColumn column(text, m_member);
            column.rename(path, name);
            text = column.text();
        });
    }
    *success = true;
}

Task PhotoUpload::send(QString path, QString *name)
{
    Tovrin::ServerCommunicator request(route);
    fill(request, path);
    co_await m_session.send(request, SyncSession::sendFailed);
    if (!request.Success || !SyncForm::isAccepted(request))
        co_return;
    *name = nameOf(request);
    if (sent && !name->isEmpty())
        sent->insert(path, *name);
}
