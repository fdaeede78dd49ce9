#pragma once

#include "storage/database/Database.h"

// The road of every 確認: what belongs together is saved, a synchronisation that is under way ends, one more
// runs under the loading panel, and then all pages are built anew, however that went.
class Confirm {
public:
    struct Arguments {
        std::shared_ptr<::Database> Database;
        std::function<void()> Save; // each record with db_inter::Save: all are saved, or none
        QString Text = "[[正在同步資料]]";
        ::Database::Schemes Tables = {};       // to be brought level; without any, all
        std::function<void()> OnComplete = {}; // in place of the pages
    };
    // False if nothing was saved: the user was told, and the form stays. A second tap does nothing either.
    static bool Run(const Arguments &arguments);
    static bool IsUnderWay(); // until the next scene

    // The first step alone, for what stays on this device. The form then closes itself.
    static bool Save(Database &database, const std::function<void()> &save);
    static inline const QString Failed = "[[儲存失敗，請確認裝置空間後再試一次]]";

private:
    static inline std::weak_ptr<void> s_underWay;
};
