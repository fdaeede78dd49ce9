#pragma once

#include "storage/schema/DB_TableBase.h"

#include <QStringList>

// Merges the changes that several people made to the same row. `before` is the row that a user saw, `mine`
// what they saved, and `theirs` the server's current row.
struct Merging {
    // Applies the change from `before` to `mine` to `theirs`. A column that others haven't changed gets the
    // value of `mine`, whatever it contains. If others have changed it, columns with several parts, such as
    // photos by their places, are merged part by part. Columns in `touched` count as changed by the user even
    // if they have their old value again: see also Confirmed. If `before` is null, all columns do.
    static std::shared_ptr<DB_TableBase> merged(const DB_TableBase *before, const DB_TableBase &mine,
                                                const DB_TableBase &theirs, const QStringList &touched = {});

    // An edit that the server has accepted.
    struct AcceptedEdit {
        std::shared_ptr<DB_TableBase> before, mine;
        QString account = {}; // of the user who saved it
    };
    // The changes that others have overwritten with an older version of the row. merged(before, mine, theirs)
    // restores them: outside of `columns`, both records are equal to `theirs`.
    struct Overwritten {
        std::shared_ptr<DB_TableBase> before, mine;
        QStringList columns = {};
    };
    // Compares `theirs` with accepted edits of the row, oldest first. A change is overwritten if its column
    // has an earlier value again, or if one of the parts that were changed is missing. Any other value was
    // set on purpose.
    static Overwritten overwritten(const QList<AcceptedEdit> &edits, const DB_TableBase &theirs);

    // The version that a later change to `row` is based on: `tried` if the row shows that the server has
    // received it although the response was lost, otherwise `before`. Both may be null.
    static std::shared_ptr<DB_TableBase> basis(const std::shared_ptr<DB_TableBase> &before,
                                               const std::shared_ptr<DB_TableBase> &tried,
                                               const DB_TableBase &row);

    // A copy of the record without the photos for which there is no free place. Null if it has no such
    // photos.
    static std::shared_ptr<DB_TableBase> withoutUnplaced(const DB_TableBase &record);
};
