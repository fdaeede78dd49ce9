/*
 * Compares the keys of a local table with those on the server and deletes the local rows that the
 * server no longer has. ask() fetches the keys, and dropAllBut() works through the rows in
 * portions, so that the app can draw frames in between. The result is true if the server has keys
 * without a local row.
 */
#include "storage/sync/KeyCheck.h"

#include "core/net/ServerCommunicator.h"
#include "core/tools/Debug2.h"
#include "platform/data/JsonText.h"
#include "storage/records/ThingNames.h"
#include "storage/sqlite/PatientConnection.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/FrameTime.h"
#include "storage/sync/SyncNames.h"

namespace json = boost::json;

TaskOf<bool> KeyCheck::run()
{
    Debug2::LogWarning("DoIndexCheck");
    const QSet<QString> keys = co_await ask();
    co_return co_await dropAllBut(keys);
}

TaskOf<bool> KeyCheck::dropAllBut(QSet<QString> keys)
{
    const TableMapping &mapping = TableMapping::of(m_type);
    // Only the key column is read, so nothing else in these records may be used.
    const auto rows =
        m_session->GetItems(m_type, {QString("select %1 from %2").arg(mapping.KeyName, mapping.TableName)});
    const QString drop = QString("delete from %1 where %2 = ?").arg(mapping.TableName, mapping.KeyName);
    int dropped = 0;
    // Each pass is one frame with a transaction of its own. The wait comes before the transaction
    // opens, because none may stay open across a co_await. An exception undoes only the current
    // portion.
    for (qsizetype next = 0; next < rows.size();) {
        if (next > 0) {
            m_session.showProgress("[[資料不同步，檢查索引中 {0}]]", -1, {next});
            co_await nextFrame();
        }
        const FrameTime time;
        SQLiteConnection &connection = m_session->connection();
        const PatientConnection patient(connection);
        Transaction together(connection);
        for (; next < rows.size() && !time.isOver(); ++next) {
            const SqlValue key = mapping.key(rows[next].get());
            // Removing the key also marks it as found. With 1, 2, 4 on the server and 1, 2, 3
            // here, row 3 is deleted, 4 is left over and the result is true.
            if (keys.remove(key.toString()))
                continue;
            // Must come before the delete, while the row still exists.
            ThingNames::keep(m_session.database(), m_type, key);
            dropped += connection.Execute({drop, {key}});
        }
        together.commit();
    }
    Debug2::LogWarning("IndexCheckDropped " + QString::number(dropped));
    co_return !keys.isEmpty();
}

TaskOf<QSet<QString>> KeyCheck::ask()
{
    Tovrin::ServerCommunicator request =
        m_session.request(m_session->remote_sync_controller + "/api-get-keys");
    request.ReadsLater = true;
    request.IsReadOnly = true;
    if (!m_type.marker<TableMarkers::NoComidFilter>())
        request.AddPostForm("comid", m_session->workplace.community);
    request.AddPostForm("table", SyncNames::server(m_type));
    co_await m_session.send(request, SyncSession::readFailed);

    // The pointers below point into this answer. They become null if the request failed, the JSON
    // is invalid or "values" isn't an array.
    const std::optional<json::value> answer =
        request.Success ? parseJson(request.response->body()) : std::nullopt;
    const json::value *values =
        answer && answer->is_object() ? answer->get_object().if_contains("values") : nullptr;
    const json::array *rows = values ? values->if_array() : nullptr;
    // The type must have the IndexCheck marker, which names the key in the answer.
    const std::string name = m_type.marker<TableMarkers::IndexCheck>()->_Name;
    QSet<QString> keys;
    for (size_t i = 0; rows && i < rows->size(); ++i) {
        const json::value &row = (*rows)[i];
        const json::value *key = row.is_object() ? row.get_object().if_contains(name) : nullptr;
        // Keys are compared as text, so 12 and "12" both match a local key 12.
        if (key && key->is_string())
            keys.insert(QString::fromStdString(std::string(key->get_string())));
        else if (key)
            keys.insert(QString::fromUtf8(jsonText(*key)));
    }
    // A response without keys must not delete all rows.
    if (!rows || (keys.isEmpty() && m_total > 0)) {
        // An empty list is only accepted if m_total isn't above 0. The exception ends run() before
        // anything is deleted.
        m_session.fail(SyncSession::readFailed);
        throw SyncFailure("No keys");
    }
    co_return keys;
}
