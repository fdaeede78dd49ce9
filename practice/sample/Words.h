/*
 * Describes the sample data as a tree of records that is filled from JSON in one go and then only
 * read. Classes contain systems, and systems contain kinds, but a system refers to its vendor by
 * id instead of containing it. The two lookups start from the name of a kind and search that tree,
 * so callers needn't know which class or system a kind is in.
 */
#pragma once

#include "storage/records/DB_Patrol_Check_Form_Content.h"

// The word lists of the sample data: words.json.
struct Words {
    struct Building {
        RECORD(Building)
        FIELD(QString, name);
        FIELD(int, floors);
        FIELD(int, basements);
        FIELD(QStringList, stairs);
    };
    struct Community {
        RECORD(Community)
        FIELD(int, id);
        FIELD(QString, district);
        FIELD(QString, address);
        FIELD(QList<Building>, buildings);
    };
    struct Kind { // a kind of facility
        RECORD(Kind)
        FIELD(QString, name);
        FIELD(QString, subject); // of its photos
        FIELD(QString, floor);   // "basement", "ground", "roof", "every"
        FIELD(int, count);       // number on each of these floors
        FIELD(QString, area);
        FIELD(QString, space);
        FIELD(QString, brand);
        FIELD(QStringList, models);
        FIELD(QString, spec);
        FIELD(int, price);
        FIELD(int, life);  // in years
        FIELD(int, cycle); // months between two maintenances, 0 for none
        FIELD(QStringList, faults);
    };
    struct System {
        RECORD(System)
        FIELD(QString, name);
        // Has to match the id of an entry in Words::vendors, where vendorOf looks for it.
        FIELD(int, vendor);
        FIELD(QStringList, components);
        FIELD(QList<Kind>, kinds);
    };
    struct Class {
        RECORD(Class)
        FIELD(QString, name);
        FIELD(QList<System>, systems);
    };
    struct Complaint { // about something that isn't a facility
        RECORD(Complaint)
        FIELD(QString, title);
        FIELD(QString, subject);
        FIELD(QString, text);
    };
    struct Answers {
        RECORD(Answers)
        FIELD(QStringList, resident);
        FIELD(QStringList, staff);
        // Texts, unlike the vendor of a System, which is an id.
        FIELD(QStringList, vendor);
    };
    struct Vendor {
        RECORD(Vendor)
        FIELD(int, id);
        FIELD(QString, account);
        FIELD(QString, contact);
        FIELD(QString, tel);
        FIELD(QString, mobile);
        FIELD(QString, email);
        FIELD(QString, address);
        FIELD(QString, tax);
        FIELD(QString, items);
        FIELD(bool, suspended);
    };
    struct Patrol {
        RECORD(Patrol)
        FIELD(QString, name);
        FIELD(QStringList, subjects); // of the facilities on the patrol
        // "class" is a keyword in C++, so the member needs another name and the JSON key is given
        // explicitly.
        FIELD(QString, class_, JsonName{"class"});
        FIELD(QString, system);
        FIELD(QStringList, times);
        // Shares its element type with the stored check forms, so a question here has the same
        // fields as one in a form record.
        FIELD(QList<DB_Patrol_Check_Form_Content::InputStyle::mExtra>, questions);
    };
    struct Speed {
        RECORD(Speed)
        FIELD(QString, code);
        FIELD(QString, name);
        FIELD(QString, days);
    };
    struct Store {
        RECORD(Store)
        FIELD(QString, name);
        FIELD(QString, floor);
        FIELD(QString, area);
        FIELD(QString, space);
    };
    struct Item { // an asset or a consumable
        RECORD(Item)
        FIELD(QString, code);
        FIELD(QString, name);
        FIELD(QString, subject);
        FIELD(QStringList, specs);
        FIELD(QString, size);
        FIELD(QString, unit);
        FIELD(int, cost);
        FIELD(int, life); // in years; in months for consumables
        FIELD(QString, use);
    };
    struct Type {
        RECORD(Type)
        FIELD(QString, code);
        FIELD(QString, name);
        FIELD(QString, seller);
        FIELD(QList<Item>, items);
    };

    // The nested types come before the fields because answers is held by value and needs the
    // complete type.
    RECORD(Words)
    FIELD(QList<Community>, communities);
    FIELD(QList<Class>, classes);
    FIELD(QList<Complaint>, complaints);
    FIELD(Answers, answers);
    FIELD(QStringList, journal);
    FIELD(QStringList, causes);
    FIELD(QStringList, remarks);
    FIELD(QStringList, surnames);
    FIELD(QStringList, given);
    FIELD(QList<Vendor>, vendors);
    // vendorOf doesn't search this list, so a System can't refer to one of these.
    FIELD(QList<Vendor>, newVendors); // haven't worked here yet
    FIELD(QList<Patrol>, patrols);
    FIELD(QList<Speed>, speeds);
    FIELD(QList<Store>, stores);
    // Assets and consumables share the same record types. The list an Item is in decides the unit
    // of its life: 3 means three years here, but three months in consumableTypes.
    FIELD(QList<Type>, assetTypes);
    FIELD(QList<Type>, consumableTypes);

    // Returns a new object by value. Keep it in a variable before calling kind or vendorOf, since
    // a reference taken from a temporary dangles after the statement.
    static Words read();
    // The name is compared exactly, including case. If two systems have a kind of the same name,
    // the earlier one hides the later.
    const Kind &kind(const QString &name) const;
    // Takes the name of a Kind, not that of a system or vendor.
    const Vendor &vendorOf(const QString &kind) const;
};
