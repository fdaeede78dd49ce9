#include "viewer/store/ModelIndexDB_V2.h"

#include "core/settings/MainSetting.h"
#include "platform/data/JsonWriter.h"
#include "storage/sqlite/Transaction.h"
#include "viewer/store/CopyDatabase.h"

#include <QDir>

static const QString stateKey = "state";

QString ModelIndexDB_V2::DBPath()
{
    const QString path = MainSetting::LocalDataPath_Company() + "/PropDef";
    QDir().mkpath(path);
    return path;
}

void ModelIndexDB_V2::Open()
{
    const Turn turn(m_turn);
    m_connection = openCopy(DBFileName + "/details.sqlite", {&recordType<J_v2IndexedDB>()});
    const auto state = Read(stateKey);
    m_edition = state ? state->edition : 0;
}

void ModelIndexDB_V2::Close()
{
    const Turn turn(m_turn);
    m_connection.reset();
}

std::shared_ptr<J_v2IndexedDB> ModelIndexDB_V2::Read(const QString &key)
{
    const Turn turn(m_turn);
    if (!m_connection)
        return nullptr;
    return m_connection->Query<J_v2IndexedDB>({"select * from \"J_v2IndexedDB\" where key = ?", {key}})
        .value(0);
}

int ModelIndexDB_V2::Length(const QString &key)
{
    const Turn turn(m_turn);
    return m_connection->ExecuteScalar<int>(
        {"select length(value) from \"J_v2IndexedDB\" where key = ?", {key}});
}

QStringList ModelIndexDB_V2::missing(const QString &folder, const QStringList &ids, bool orOld)
{
    const Turn turn(m_turn);
    if (!m_connection)
        return ids;
    QStringList missing;
    for (const auto &id : m_connection->Query<J_v2IndexedDB>(
             {"select ids.value as key from json_each(?) ids where not exists (select 1 from "
              "\"J_v2IndexedDB\" "
              "known where known.key = ? || ids.value and known.edition >= ?)",
              {QString::fromUtf8(JsonWriter::write(ids)), folder + '/', orOld ? edition() : 0}}))
        missing << id->key;
    return missing;
}

bool ModelIndexDB_V2::Write(const QList<J_v2IndexedDB> &rows)
{
    const Turn turn(m_turn);
    if (!m_connection)
        return false;
    Transaction together(*m_connection);
    for (J_v2IndexedDB row : rows)
        m_connection->InsertOrReplace(recordType<J_v2IndexedDB>(), &row);
    together.commit();
    return true;
}

int ModelIndexDB_V2::Count()
{
    const Turn turn(m_turn);
    return m_connection->ExecuteScalar<int>("select count(*) from \"J_v2IndexedDB\"");
}

void ModelIndexDB_V2::follow(const QByteArray &state)
{
    const Turn turn(m_turn);
    if (!m_connection)
        return;
    const auto last = Read(stateKey);
    if (last && last->value == state)
        return;
    J_v2IndexedDB row;
    row.key = stateKey;
    row.value = state;
    row.edition = m_edition + 1;
    Write({row});
    m_connection->Execute("pragma wal_checkpoint"); // safe on the disk before the model is
    m_edition = row.edition;
}
