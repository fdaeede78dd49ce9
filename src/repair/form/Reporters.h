#pragma once

#include "repair/form/ReportDraft.h"

// The possible reporters by room. It shares the data that was current when it was created, since every
// sign-in replaces that data. Lists are only built when they are needed, because there can be thousands of
// rooms.
class Reporters {
public:
    using Person = ReportDraft::Person;

    static QList<Person> posters(); // employees of the company, always including the user
    static Reporters residents();
    static Reporters customers();

    std::function<QStringList()> Rooms;
    std::function<QString()> FirstRoom; // null if there are no rooms
    std::function<QList<Person>(const QString &room)> PersonsOf;
};
