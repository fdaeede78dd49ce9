/*
 * Collects the clauses of a statement and puts them together in text(). The select, from and join
 * parts go straight into m_text, so they must be called in SQL order. Conditions, grouping,
 * sorting and limit are kept apart and may come in any order.
 */
#include "storage/sqlite/SqlBuilder.h"

static QString table(const RecordType &type, const QString &alias)
{
    return u'"' + type.name + "\" " + alias;
}

SqlBuilder &SqlBuilder::select(const QString &columns)
{
    m_text += "select " + columns;
    return *this;
}

SqlBuilder &SqlBuilder::from(const RecordType &type, const QString &alias)
{
    m_text += " from " + table(type, alias);
    return *this;
}

SqlBuilder &SqlBuilder::leftJoin(const RecordType &type, const QString &alias, const QString &condition)
{
    m_text += " left join " + table(type, alias) + " on " + condition;
    return *this;
}

SqlBuilder &SqlBuilder::where(const QString &condition, const QList<SqlValue> &values)
{
    // Conditions are joined without parentheses, so one that contains "or" needs its own. The
    // values must follow the order of the "?" marks, across calls too.
    m_conditions.append(condition);
    m_values.append(values);
    return *this;
}

SqlBuilder &SqlBuilder::where(const WhereString &condition)
{
    return where(condition.QueryString, condition.QueryParam);
}

SqlBuilder &SqlBuilder::where(const QList<WhereString> &conditions)
{
    for (const WhereString &condition : conditions)
        where(condition);
    return *this;
}

SqlBuilder &SqlBuilder::groupBy(const QString &columns)
{
    // A second call replaces the columns, while orderBy() adds to its terms.
    m_groupBy = columns;
    return *this;
}

SqlBuilder &SqlBuilder::orderBy(const QString &term)
{
    m_orderBy.append(term);
    return *this;
}

SqlBuilder &SqlBuilder::limit(int offset, int count)
{
    // SQLite takes the offset first: limit(20, 10) gives "20,10", which skips 20 rows and returns
    // at most 10.
    m_limit = QString::number(offset) + u',' + QString::number(count);
    return *this;
}

QString SqlBuilder::text() const
{
    QString text = m_text;
    if (!m_conditions.isEmpty())
        text += " where " + m_conditions.join(" and ");
    if (!m_groupBy.isEmpty())
        text += " group by " + m_groupBy;
    if (!m_orderBy.isEmpty())
        text += " order by " + m_orderBy.join(", ");
    if (!m_limit.isEmpty())
        text += " limit " + m_limit;
    return text;
}
