#include "viewer/store/ModelIndexDB_V2.h"

#include "core/settings/MainSetting.h"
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
    m_connection = openCopy(DBFileName + "/details.sqlite", {&recordType<J_v2IndexedDB>()});
    const auto state = Read(stateKey);
    m_edition = state ? state->edition : 0;
}

std::shared_ptr<J_v2IndexedDB> ModelIndexDB_V2::Read(const QString &key)
{
    return m_connection->Query<J_v2IndexedDB>({"select * from \"J_v2IndexedDB\" where key = ?", {key}})
        .value(0);
}

bool ModelIndexDB_V2::Exists(const QString &key)
{
    return m_connection->ExecuteScalar<bool>({"select count(*) from \"J_v2IndexedDB\" where key = ?", {key}});
}

int ModelIndexDB_V2::Length(const QString &key)
{
    return m_connection->ExecuteScalar<int>(
        {"select length(value) from \"J_v2IndexedDB\" where key = ?", {key}});
}

bool ModelIndexDB_V2::isCurrent(const QString &key)
{
    return m_connection->ExecuteScalar<bool>(
        {"select count(*) from \"J_v2IndexedDB\" where key = ? and edition = ?", {key, m_edition}});
}

void ModelIndexDB_V2::Write(const QList<J_v2IndexedDB> &rows)
{
    Transaction together(*m_connection);
    for (J_v2IndexedDB row : rows)
        m_connection->InsertOrReplace(recordType<J_v2IndexedDB>(), &row);
    together.commit();
}

int ModelIndexDB_V2::Count()
{
    return m_connection->ExecuteScalar<int>("select count(*) from \"J_v2IndexedDB\"");
}

void ModelIndexDB_V2::follow(const QByteArray &state)
{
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
