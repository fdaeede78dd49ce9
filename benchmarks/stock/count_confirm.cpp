// 確認 for 1,000 ticked assets until all are saved, against a plain loop with SQLite that writes the same
// rows of both tables in one transaction.
#include "Compare.h"
#include "storage/Building.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "shell/forms/Confirm.h"
#include "stock/counting/AssetCount.h"
#include "storage/database/DB_NewData.h"

#include <QGuiApplication>

namespace {

constexpr int ticked = 1'000;

// The content of a table after 確認, for writing it again.
struct Rows {
    const TableMapping &mapping;
    std::vector<std::vector<std::string>> values;

    // Reads the rows as text, in the order of the table's columns. write() binds them by position,
    // so the parameters of insertOrReplace must have the same order.
    Rows(sqlite3 *database, const RecordType &type, const QString &condition)
        : mapping(TableMapping::of(type))
    {
        const QString sql = "select * from " + mapping.TableName + " where " + condition;
        sqlite3_stmt *select;
        sqlite3_prepare_v2(database, sql.toUtf8().constData(), -1, &select, nullptr);
        while (sqlite3_step(select) == SQLITE_ROW) {
            std::vector<std::string> &row = values.emplace_back();
            for (int column = 0; column < sqlite3_column_count(select); ++column) {
                // SQLite returns a null pointer for NULL, from which no std::string can be made,
                // so NULL becomes an empty text. The pointer is valid until the next step, hence
                // the copy.
                const auto *text = reinterpret_cast<const char *>(sqlite3_column_text(select, column));
                row.emplace_back(text ? text : "");
            }
        }
        sqlite3_finalize(select);
    }

    void write(sqlite3 *database) const
    {
        sqlite3_stmt *insert;
        sqlite3_prepare_v2(database, mapping.insertOrReplace.toUtf8().constData(), -1, &insert, nullptr);
        for (const auto &row : values) {
            int place = 0;
            // Parameters are numbered from 1. SQLITE_STATIC tells SQLite not to copy the text,
            // which is possible because `values` stays unchanged until the statement has run.
            for (const std::string &value : row)
                sqlite3_bind_text(insert, ++place, value.data(), int(value.size()), SQLITE_STATIC);
            sqlite3_step(insert);
            // A statement must be reset before it can be bound and run for the next row.
            sqlite3_reset(insert);
        }
        sqlite3_finalize(insert);
    }
};

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const QTemporaryDir folder;
    SettingFile::LocalDataPath = folder.path();
    OAuthController::homeType = OAuthController::AST;
    OAuthController::UserSettingInstance().AST_COMs = {{12, "A"}};
    OAuthController::UserSettingInstance().COMID = 12;
    Building(10).addAssets();
    const auto database = DB_TableBase_ast::I();
    // The ids 7, 14 up to 7,000, which are 1,000 of the 10,000 assets. They are spread over the
    // table instead of being neighbours.
    const auto CheckList =
        database->GetItems<DB_Asset>({"select * from DB_Asset where id % 7 = 0 and id <= ?", {7 * ticked}});
    // Puts both tables back to the state before 確認, so that each measurement has the same rows to
    // write.
    const auto empty = [&] {
        database->Execute({"delete from DB_NewData", {}});
        // Otherwise their rows wouldn't change.
        database->Execute({"update DB_Asset set property_status = '8'", {}});
    };
    // Each asset must leave two rows in DB_NewData, so 2,000 in total. The check is inside the
    // measured part, and it stops the benchmark if something wasn't saved.
    const auto confirm = [&] {
        const bool saved =
            Confirm::Save(*database, [&] { AssetCount::Save(CheckList, DateTime2(DateTime::now()), {}); });
        if (!saved || database->GetItemsExecuteScalar<DB_NewData>() != 2 * ticked)
            qFatal("counts are missing");
    };
    // One run that isn't measured. It produces the rows that `assets` and `outbox` copy below, so
    // it has to come before them.
    empty();
    confirm();
    sqlite3 *plain;
    sqlite3_open(database->DBPath.toUtf8().constData(), &plain);
    // The setting belongs to the connection, so this one needs it as well. With it, a commit waits
    // until the data is on the disk.
    sqlite3_exec(plain, "pragma synchronous = full", nullptr, nullptr, nullptr);
    const Rows assets(plain, recordType<DB_Asset>(), "id % 7 = 0 and id <= " + QString::number(7 * ticked));
    const Rows outbox(plain, recordType<DB_NewData>(), "1");
    const auto write = [&] {
        // Takes the write lock at the start instead of at the first insert.
        sqlite3_exec(plain, "begin immediate", nullptr, nullptr, nullptr);
        assets.write(plain);
        outbox.write(plain);
        if (sqlite3_exec(plain, "commit", nullptr, nullptr, nullptr) != SQLITE_OK)
            qFatal("%s", sqlite3_errmsg(plain));
    };
    double ours = 10, theirs = 10;
    for (int round = 0; round < 25; ++round) {
        // Both sides are preceded by empty(), which isn't measured. Without the second call,
        // confirm() would find the rows that write() has just left.
        empty();
        theirs = std::min(theirs, timed(write, 1));
        empty();
        ours = std::min(ours, timed(confirm, 1));
    }
    sqlite3_close(plain);
    DB_TableBase_ast::Close_DB_N();
    return report("count_confirm", ours, theirs, 4);
}
