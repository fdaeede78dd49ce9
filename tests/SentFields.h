#pragma once

#include "practice/PracticeCompany.h"

#include <QRegularExpression>

// What the server has accepted last as a record with this prefix, such as "RscPost": a line like
// "f_title=漏水" for each field with a value, in the order in which they were sent. A comparison with the
// whole list therefore also notices what a form forgets, or sends although nobody has entered it. UUIDs and
// times are left out, and photos have the name "photo", because they differ each time.
inline QStringList sentFields(const PracticeCompany &company, const QString &prefix)
{
    static const QString uuid = "[0-9a-fA-F]{8}(-[0-9a-fA-F]{4}){3}-[0-9a-fA-F]{12}";
    static const QRegularExpression photo("[^\"]*" + uuid + "\\.\\w+");
    static const QRegularExpression changing("^(" + uuid +
                                             "|\\d{4}-\\d\\d-\\d\\d[ T]\\d\\d:\\d\\d:\\d\\d.*)$");
    static const QStringList empty{"", "0", "[]", "{}", "false"};
    QStringList sent;
    for (const SeenRequest &request : company.requests()) {
        QStringList lines;
        for (const auto &[name, encoded] : request.fields) {
            if (!name.startsWith(prefix + '['))
                continue;
            QString value = QUrl::fromPercentEncoding(encoded.toUtf8());
            value.replace(photo, "photo");
            if (!empty.contains(value) && !changing.match(value).hasMatch())
                lines << name.sliced(prefix.size() + 1).chopped(1) + '=' + value;
        }
        if (request.accepted && !lines.isEmpty())
            sent = lines;
    }
    return sent;
}
