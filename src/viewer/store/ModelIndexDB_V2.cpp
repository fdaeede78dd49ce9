/*
 * Keeps JSON entries in an SQLite table under keys of the form folder/id, each with an edition
 * number. One more row, under stateKey, holds the server's state and the edition that belongs to
 * it. follow() raises the edition when that state changes, so older entries stay readable while
 * missing() can report them as stale. Queries run through use(), which takes the recursive lock
 * and gives an empty result until Open() has been called.
 */
#include "viewer/store/ModelIndexDB_V2.h"

#include "core/settings/MainSetting.h"
#include "platform/data/JsonWriter.h"
#include "storage/sqlite/Transaction.h"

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
    m_copy.reset(new CopyDatabase(DBFileName + "/details.sqlite", {&recordType<J_v2IndexedDB>()}));
    const auto state = Read(stateKey);
    // Without a state row, go on from the highest stored edition: if that is 3, follow() chooses 4
    // and all stored entries are stale.
    m_edition = state ? state->edition : scalar({"select max(edition) from \"J_v2IndexedDB\""});
}

void ModelIndexDB_V2::Close()
{
    const Turn turn(m_turn);
    m_copy.reset();
}

template<class Work> auto ModelIndexDB_V2::use(const Work &work)
{
    const Turn turn(m_turn);
    return m_copy ? m_copy->use(work) : std::invoke_result_t<Work, SQLiteConnection &>();
}

int ModelIndexDB_V2::scalar(const SqlBuilder &sql)
{
    return use([&](SQLiteConnection &rows) { return rows.ExecuteScalar<int>(sql); });
}

std::shared_ptr<J_v2IndexedDB> ModelIndexDB_V2::Read(const QString &key)
{
    const SqlBuilder find("select * from \"J_v2IndexedDB\" where key = ?", {key});
    return use([&](SQLiteConnection &rows) { return rows.Query<J_v2IndexedDB>(find).value(0); });
}

int ModelIndexDB_V2::Length(const QString &key)
{
    return scalar({"select length(value) from \"J_v2IndexedDB\" where key = ?", {key}});
}

QStringList ModelIndexDB_V2::missing(const QString &folder, const QStringList &ids, bool orOld)
{
    // With `orOld`, an entry of edition 3 is reported while the current edition is 4. The bound 0
    // lets stale entries count as cached.
    const SqlBuilder find("select ids.value as key from json_each(?) ids where not exists (select 1 from "
                          "\"J_v2IndexedDB\" "
                          "known where known.key = ? || ids.value and known.edition >= ?)",
                          {QString::fromUtf8(JsonWriter::write(ids)), folder + '/', orOld ? edition() : 0});
    const Turn turn(m_turn);
    // use() would return an empty list here, which would mean that nothing is missing. The lock
    // above keeps the cache from being closed between this check and the query.
    if (!m_copy)
        return ids;
    QStringList missing;
    for (const auto &id : use([&](SQLiteConnection &rows) { return rows.Query<J_v2IndexedDB>(find); }))
        missing << id->key;
    return missing;
}

bool ModelIndexDB_V2::Write(const QList<J_v2IndexedDB> &rows)
{
    return use([&](SQLiteConnection &stored) {
        Transaction together(stored);
        for (J_v2IndexedDB row : rows)
            stored.InsertOrReplace(recordType<J_v2IndexedDB>(), &row);
        together.commit();
        return true;
    });
}

int ModelIndexDB_V2::Count() { return scalar({"select count(*) from \"J_v2IndexedDB\""}); }

void ModelIndexDB_V2::follow(const QByteArray &state)
{
    const Turn turn(m_turn);
    const auto last = Read(stateKey);
    if (!m_copy || (last && last->value == state))
        return;
    J_v2IndexedDB row;
    row.key = stateKey;
    row.value = state;
    row.edition = m_edition + 1;
    Write({row});
    scalar({"pragma wal_checkpoint"}); // must be on the disk before the model is replaced
    // Set after the write, so that an exception leaves the old edition in force.
    m_edition = row.edition;
}
