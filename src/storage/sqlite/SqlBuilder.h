#pragma once

#include "storage/sqlite/WhereString.h"

#include "platform/data/Record.h"

#include <QStringList>

// A statement with "?" marks and the values that are bound to them, composed of clauses:
//
//     SqlBuilder sql;
//     sql.select("*").from<DB_Facility>("f").where("f.is_del = ?", {0}).where(filter).orderBy("f.seq");
// or from complete text: SqlBuilder("delete from \"DB_NewData\" where \"UUID2\" = ?", {uuid}).
// Values are always bound, never part of the text. Names that are SQL keywords (desc, group) need double
// quotes.
class SqlBuilder {
public:
    SqlBuilder() = default;
    SqlBuilder(const QString &text, const QList<SqlValue> &values = {}) : m_text(text), m_values(values) {}
    SqlBuilder(const char *text) : m_text(text) {}

    SqlBuilder &select(const QString &columns);
    template<class Record> SqlBuilder &from(const QString &alias)
    {
        return from(recordType<Record>(), alias);
    }
    SqlBuilder &from(const RecordType &type, const QString &alias);
    template<class Record> SqlBuilder &leftJoin(const QString &alias, const QString &condition)
    {
        return leftJoin(recordType<Record>(), alias, condition);
    }
    SqlBuilder &leftJoin(const RecordType &type, const QString &alias, const QString &condition);
    SqlBuilder &where(const QString &condition, const QList<SqlValue> &values = {}); // joined by AND
    SqlBuilder &where(const WhereString &condition);
    SqlBuilder &where(const QList<WhereString> &conditions);
    SqlBuilder &groupBy(const QString &columns);
    SqlBuilder &orderBy(const QString &term); // each call adds a term
    SqlBuilder &limit(int offset, int count);

    QString text() const;
    const QList<SqlValue> &values() const { return m_values; }

private:
    QString m_text; // the statement before its conditions
    QStringList m_conditions;
    QList<SqlValue> m_values;
    QString m_groupBy;
    QStringList m_orderBy;
    QString m_limit;
};
