#pragma once

#include "TestDevice.h"

#include <QRegularExpression>

// A line like "f_title=漏水". It is null if the field has no value, or a UUID or time, which differ each
// time. For the same reason, all photos are called "photo".
inline QString lineOf(const QString &field, QString value)
{
    static const QRegularExpression photo(R"([^"]*[0-9a-f-]{32,}\.\w+)");
    static const QRegularExpression changing(R"(^([0-9a-f-]{32,}|(\d{4}-\d\d-\d\d )?\d\d:\d\d:\d\d.*)$)");
    static const QStringList empty{"", "0", "[]", "{}", "false"};
    value.replace(photo, "photo");
    return empty.contains(value) || value.contains(changing) ? QString() : field + '=' + value;
}

// The columns of a row, or some of them.
template<class Record> QStringList linesOf(const Record &row, const QStringList &columns = {})
{
    QStringList lines;
    for (const FieldInfo &column : recordType<Record>().fields) {
        if (columns.isEmpty() || columns.contains(column.name))
            lines << lineOf(column.name, TestDevice::textOf(column, row));
    }
    lines.removeAll(QString());
    return lines;
}

// What the server has accepted last as a record with this prefix, such as "RscPost".
inline QStringList sentFields(const PracticeCompany &company, const QString &prefix)
{
    QStringList sent;
    for (const SeenRequest &request : company.requests()) {
        QStringList lines;
        for (const auto &[name, value] : request.fields) {
            if (name.startsWith(prefix + '['))
                lines << lineOf(name.section('[', 1, 1).chopped(1),
                                QUrl::fromPercentEncoding(value.toUtf8()));
        }
        lines.removeAll(QString());
        if (request.accepted && !lines.isEmpty())
            sent = lines;
    }
    return sent;
}

// Compares the whole record, and thus also notices what a form forgets, or sends although nobody has entered
// it. The order of the lines doesn't matter. Those in `known` may also have been sent.
inline void expectSent(const PracticeCompany &company, const QString &prefix, const QStringList &expected,
                       const QStringList &known = {})
{
    QStringList missing, unexpected = sentFields(company, prefix);
    for (const QString &line : known)
        unexpected.removeOne(line);
    for (const QString &line : expected) {
        if (!unexpected.removeOne(line))
            missing << line;
    }
    const QString differences =
        prefix + "\nMissing:\n" + missing.join('\n') + "\nUnexpected:\n" + unexpected.join('\n');
    QVERIFY2(missing.isEmpty() && unexpected.isEmpty(), qPrintable(differences));
}

// The same as expectSent() for an edit, which is sent with all columns of its row. `expected` are those that
// have changed.
template<class Record>
void expectEdit(const PracticeCompany &company, const Record &before, const QStringList &expected)
{
    expectSent(company, SyncNames::prefix(recordType<Record>()), expected, linesOf(before));
}
