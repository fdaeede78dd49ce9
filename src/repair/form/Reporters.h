#pragma once

#include "repair/form/ReportDraft.h"

// Who can stand as the reporter, room by room. It keeps what was known when it was made: every sign-in to the
// back end fetches all of it anew. Many thousand rooms cost nothing until somebody looks at their list.
class Reporters {
public:
    using Person = ReportDraft::Person;

    static QList<Person> posters(); // of the company; the user is always there
    static Reporters residents();
    static Reporters customers();

    std::function<QStringList()> Rooms;
    std::function<QString()> FirstRoom; // null if there is none
    std::function<QList<Person>(const QString &room)> PersonsOf;
};
