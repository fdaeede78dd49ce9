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
    QString role;                 // in the committee, of who gave the order
    QString other;

    QString text() const;
};

// What the form of a new report holds so far, and the record that is made of it.
struct ReportDraft {
    // Who reports: somebody of the company, or the management for a resident or a customer.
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
    Person reporter; // its e-mail address and contact may be typed over
    QString ticket;
    bool isPublicArea = true;
    QString title;
    QString content;
    QString place;
    std::optional<Speed> speed;
    std::optional<Accordance> accordance;
    QStringList copies; // to these addresses
    QList<int> facilities;
    QString photos = "[]"; // JSON: paths

    bool isComplete() const;
    std::shared_ptr<DB_Rsc_Post_NewPost> record() const; // as the signed-in user sends it
};
