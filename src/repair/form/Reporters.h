#pragma once

#include "repair/form/ReportDraft.h"

// Residents or customers by room, who can be selected as reporters. The functions keep using the data that
// was current when the object was created, because every sign-in replaces that data. They only build lists
// when they are called, because there can be thousands of rooms.
class Reporters {
public:
    using Person = ReportDraft::Person;

    static QList<Person> posters(); // employees of the company, always including the user
    static Reporters residents();
    static Reporters customers();

    std::function<QStringList()> Rooms;
    std::function<QString()> FirstRoom; // returns a null text if there are no rooms
    std::function<QList<Person>(const QString &room)> PersonsOf;
};
