/*
 * Turns the account and room data held by OAuthController into persons who can be chosen as
 * reporters. Employees come as one flat list. Residents and customers come as a Reporters object:
 * roomsOf() fills the two functions that only need the keys, then residents() or customers() adds
 * PersonsOf, which builds the persons of one room on each call.
 */
#include "repair/form/Reporters.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"

static const QString nobodysRoom = "****"; // key of people without a room

QList<Reporters::Person> Reporters::posters()
{
    const auto personOf = [](const auto &user) {
        return Person{.unit = user.company_name,
                      .id = user.account,
                      .name = user.username,
                      .shownName = user.username,
                      .sex = user.sex,
                      .email = user.email};
    };
    QList<Person> persons;
    for (const auto &[account, poster] : OAuthController::posterRepositoryData())
        persons.append(personOf(poster));
    const J_User &user = OAuthController::User();
    // Accounts are compared, so a user who is already among the posters isn't listed twice. Only a
    // user who had to be appended gets an empty unit; one found in the repository keeps the
    // company name.
    if (std::ranges::find(persons, user.account, &Person::id) == persons.end()) {
        persons.append(personOf(user));
        persons.last().unit.clear();
    }
    return persons;
}

// Defines Rooms and FirstRoom. Both functions keep a copy of the map.
template<class Rooms> static Reporters roomsOf(const Rooms &rooms)
{
    Reporters reporters;
    reporters.Rooms = [rooms] {
        QStringList keys = rooms.keys();
        keys.removeAll(nobodysRoom);
        return keys;
    };
    reporters.FirstRoom = [rooms] {
        // Stops at the first real room instead of building the whole key list. With the keys
        // "****" and "A1" it returns "A1"; with "****" alone the loop ends and the text is null.
        for (const auto &room : rooms) {
            if (room.key != nobodysRoom)
                return room.key;
        }
        return QString();
    };
    return reporters;
}

Reporters Reporters::residents()
{
    const auto rooms = OAuthController::inhabitantsData();
    Reporters reporters = roomsOf(rooms);
    reporters.PersonsOf = [rooms](const QString &room) {
        QList<Person> persons;
        // The local variable keeps the room's value alive during the loop. Before C++23, a
        // temporary in `rooms.value(room).all()` would be destroyed before the first pass.
        const auto home = rooms.value(room);
        for (const auto &resident : home.all())
            persons.append({.unit = room,
                            .id = resident.iintid,
                            .name = resident.iname,
                            .shownName = resident.iname,
                            .sex = resident.isex,
                            .email = resident.iemail});
        return persons;
    };
    return reporters;
}

Reporters Reporters::customers()
{
    const J_Agent::CRMCom rooms = OAuthController::crmRoomUserData();
    Reporters reporters = roomsOf(rooms);
    reporters.PersonsOf = [rooms](const QString &room) {
        QList<Person> persons;
        // Unlike residents, customers have a shown name that comes from a different source than
        // `name`, and they bring their own contact data.
        for (const auto &[key, customer] : rooms.value(room))
            persons.append({.unit = room,
                            .id = customer.iintid,
                            .name = customer.iname,
                            .shownName = customer.iname2(),
                            .sex = customer.isex,
                            .email = customer.iemail,
                            .contact_user = customer.contact_user,
                            .contact_phone = customer.contact_phone});
        return persons;
    };
    return reporters;
}
