#pragma once

#include "platform/data/DateTime.h"

#include <QStringList>

#include <optional>

struct DB_Rsc_Post_NewPost;

// How soon a repair has to be done.
struct RepairSpeed {
    QString code;
    QString name;
    QString processing_days; // the text that the user entered
    bool skipsWeekends = true;
    DateTime due;
};

// What a repair is based on. Only the fields of the selected kind are used.
struct RepairAccordance {
    enum Kind { Resolution = 0, Document = 1, Order = 2, Other = 3 };
    Kind kind = Other;
    QString term, month, meeting; // for a resolution: term of the committee, month, number of the meeting
    QString documentTerm, number; // for a document: term of the committee, number of the document
    QString role;                 // for an order: role in the committee of the person who gave it
    QString other;

    QString text() const;
};

// The user's input in the form for a new report. record() converts it to a record.
struct ReportDraft {
    // The reporter is an employee, or a resident or customer on whose behalf the management creates the
    // report.
    enum Mode { Ordinary = 0, ForResident = 1, ForCustomer = 2 };

    using Speed = RepairSpeed;
    using Accordance = RepairAccordance;
    struct Person {
        QString unit; // company of an employee, or room of a resident or customer
        QString id;   // account of an employee, or key of a resident or customer
        QString name;
        QString shownName; // the name to show; includes the role of a customer
        int sex = 0;
        QString email;
        QString contact_user = {};
        QString contact_phone = {};
    };

    Mode mode = Ordinary;
    bool toOwnCompany = false;
    Person reporter; // the selected person; some fields can be edited in the form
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
    // Creates the record to save, with the signed-in user as its sender.
    std::shared_ptr<DB_Rsc_Post_NewPost> record() const;
};
