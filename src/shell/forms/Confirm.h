#pragma once

#include "storage/database/Database.h"
#include "storage/sync/SavedWork.h"

// What 確認 does in all forms: saves the records in one transaction, waits for a running synchronisation,
// starts another one under the loading panel, and then rebuilds all pages, also after a failure.
class Confirm {
public:
    struct Arguments {
        std::shared_ptr<::Database> Database;
        std::function<void()> Save = {};     // calls db_inter::Save for each record, in one transaction
        std::optional<SavedWork> Saved = {}; // instead of `Save`, if the page has already saved it
        QString Text = "[[正在同步資料]]";
        ::Database::Schemes Tables = {};       // tables to synchronise; all if empty
        std::function<void()> OnComplete = {}; // called instead of rebuilding the pages
    };
    // Returns false if saving failed. The user has been notified, and the form stays open. Also false for a
    // second tap.
    static bool Run(const Arguments &arguments);
    static bool IsUnderWay(); // true until the synchronisation has ended and the pages are rebuilt

    // Only saves, for records that aren't sent. The form must close itself.
    static bool Save(Database &database, const std::function<void()> &save);
    static inline const QString Failed = "[[儲存失敗，請確認裝置空間後再試一次]]";

private:
    static inline std::weak_ptr<void> s_underWay;
};
