#pragma once

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/queries/db_inter.h"
#include "storage/sqlite/Transaction.h"

#include <QTemporaryDir>

// Creates a temporary data folder, with 12 as the current community. Collects all log messages in `log`.
class Community {
public:
    Community()
    {
        enter(folder.path());
        log.clear();
        s_previous = qInstallMessageHandler(write);
    }
    ~Community()
    {
        close();
        qInstallMessageHandler(s_previous);
    }
    Q_DISABLE_COPY_MOVE(Community)

    static void enter(const QString &folder)
    {
        SettingFile::LocalDataPath = folder;
        OAuthController::homeType = OAuthController::RSC;
        OAuthController::UserSettingInstance().RSC_COMs = {{12, "A"}, {15, "B"}};
        OAuthController::UserSettingInstance().COMID = 12;
    }

    static void close()
    {
        DB_TableBase_rsc::Close_DB_N();
        DB_TableBase_ast::Close_DB_N();
        db_inter::CleanCategoryCache();
    }

    // Replaces all rights of the user by the rights to these actions of one software module.
    static void grant(const QString &software, const QStringList &actions)
    {
        J_User::J_softwares rights{.code = software, .software_functions = {{}}};
        for (const QString &action : actions)
            *rights.software_functions
                << J_User::J_softwares::J_software_functions{.action = action, .enable = 1};
        OAuthController::UserSettingInstance().User.buildings = {
            {{.company_id = 30, .building_id = 12, .softwares = {{rights}}}}};
    }

    // Stores rows like a download: without entries in the outbox.
    template<class Record> static void store(const QList<Record> &rows)
    {
        SQLiteConnection &connection = db_inter::FindTable<Record>()->connection();
        Transaction together(connection);
        for (Record row : rows)
            connection.InsertOrReplace(row);
        together.commit();
    }

    // Marks all tables of a database as downloaded, so that lists show tables without rows as empty.
    static void complete(Database &database)
    {
        for (const RecordType *type : database.Tables) {
            DB_SyncMark mark;
            mark.UUID = mark.Table = type->name;
            database.connection().InsertOrReplace(mark);
        }
    }

    // Returns the SQL statements that are executed during a call.
    template<class Call> static QStringList statements(Call &&call)
    {
        log.clear();
        SQLiteConnection::Trace = true;
        call();
        SQLiteConnection::Trace = false;
        return log.filter("Executing: ");
    }

    QTemporaryDir folder;
    static inline QStringList log;

private:
    static void write(QtMsgType type, const QMessageLogContext &context, const QString &message)
    {
        log.append(message);
        if (type >= QtCriticalMsg && type != QtInfoMsg)
            s_previous(type, context, message);
    }

    static inline QtMessageHandler s_previous;
};
