#pragma once

#include "practice/PracticeCompany.h"

#include <QRegularExpression>
#include <QtTest>

// What the server has accepted last as a record with this prefix, such as "RscPost": a line like
// "f_title=漏水" for each field with a value. UUIDs and times are left out, and photos are called "photo",
// because they differ each time.
inline QStringList sentFields(const PracticeCompany &company, const QString &prefix)
{
    static const QRegularExpression photo(R"([^"]*[0-9a-f-]{32,}\.\w+)");
    static const QRegularExpression changing(R"(^([0-9a-f-]{32,}|\d{4}-\d\d-\d\d \d\d:\d\d:\d\d.*)$)");
    static const QStringList empty{"", "0", "[]", "{}", "false"};
    QStringList sent;
    for (const SeenRequest &request : company.requests()) {
        QStringList lines;
        for (const auto &[name, encoded] : request.fields) {
            QString value = QUrl::fromPercentEncoding(encoded.toUtf8());
            value.replace(photo, "photo");
            if (name.startsWith(prefix + '[') && !empty.contains(value) && !value.contains(changing))
                lines << name.section('[', 1, 1).chopped(1) + '=' + value;
        }
        if (request.accepted && !lines.isEmpty())
            sent = lines;
    }
    return sent;
}

// Compares the whole record, and thus also notices what a form forgets, or sends although nobody has entered
// it. The order of the lines doesn't matter.
inline void expectSent(const PracticeCompany &company, const QString &prefix, const QStringList &expected)
{
    QStringList missing, unexpected = sentFields(company, prefix);
    for (const QString &line : expected) {
        if (!unexpected.removeOne(line))
            missing << line;
    }
    const QString differences =
        prefix + "\nMissing:\n" + missing.join('\n') + "\nUnexpected:\n" + unexpected.join('\n');
    QVERIFY2(missing.isEmpty() && unexpected.isEmpty(), qPrintable(differences));
}
