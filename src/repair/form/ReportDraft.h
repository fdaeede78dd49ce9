#pragma once

#include "platform/data/DateTime.h"

#include <QStringList>

#include <optional>

struct DB_Rsc_Post_NewPost;

// How soon a repair has to be done.
struct RepairSpeed {
    QString code;
    QString name;
    QString processing_days; // as it was typed
    bool skipsWeekends = true;
    DateTime due;
};

// What a repair is based on.
struct RepairAccordance {
    enum Kind { Resolution = 0, Document = 1, Order = 2, Other = 3 };
    Kind kind = Other;
    QString term, month, meeting; // of the committee's resolution
    QString documentTerm, number; // of a signed document
    QString role;                 // role in the committee of the person who gave the order
    QString other;

    QString text() const;
};

// The input in the form of a new report, which is converted to a record.
struct ReportDraft {
    // The reporter: an employee, or the management on behalf of a resident or customer.
    enum Mode { Ordinary = 0, ForResident = 1, ForCustomer = 2 };

    using Speed = RepairSpeed;
    using Accordance = RepairAccordance;
    struct Person {
        QString unit; // company or room
        QString id;   // account, or the key of a resident
        QString name;
        QString shownName; // with the role of a customer
        int sex = 0;
        QString email;
        QString contact_user = {};
        QString contact_phone = {};
    };

    Mode mode = Ordinary;
    bool toOwnCompany = false;
    Person reporter; // the user can change e-mail address and contact
    QString ticket;
    bool isPublicArea = true;
    QString title;
    QString content;
    QString place;
    std::optional<Speed> speed;
    std::optional<Accordance> accordance;
    QStringList copies; // e-mail addresses that get a copy
    QList<int> facilities;
    QString photos = "[]"; // JSON array of paths

    bool isComplete() const;
    std::shared_ptr<DB_Rsc_Post_NewPost> record() const; // creates the record, sent by the signed-in user
};
