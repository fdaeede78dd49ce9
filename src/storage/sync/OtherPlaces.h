#pragma once

#include "storage/database/Database.h"

// The communities and modules of the user, except for the current one. Records that were saved there may
// still wait on this device, and 同步 is the only button that sends them. If the user has lost the right to a
// place, their records there are blocked until they have it again.
class OtherPlaces {
public:
    using State = DB_TableBase::InfoState;
    // `place` is empty for the current one. Otherwise it is a name such as "翠堤天廈：", which belongs before
    // the text. The progress of each place goes from 0 to 1.
    using Progress =
        std::function<void(const QString &place, State state, const QString &text, float percent)>;

    // Synchronises `current`, and then sends what waits in other places, one by one. If a request gets no
    // response, the remaining places aren't tried. Ends with a single "Success" event. If something couldn't
    // be sent although there was no error, its text is the place and the reason. Otherwise it is empty.
    static Task synchronise(std::shared_ptr<Database> current, Progress progress);

    // The error if a place doesn't respond.
    static QString withoutResponse(const QString &place);

    struct Place {
        std::shared_ptr<Database> database;
        QString name; // as in Progress
    };
    // The other communities that were tried since the user has opened the current one. Their messages about
    // work that can't be sent are also shown here.
    static QList<Place> tried();

private:
    static QList<Place> withRecords(const Database &current);
    static void remember(const Place &place);
    // Blocks the user's records in places to which they have lost the right. Returns the first reason.
    static QString refuseLost(const Database &current);

    static inline QList<Place> s_tried;
};
