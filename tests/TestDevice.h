#pragma once

#include "Slowness.h"
#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/time/Clock.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"
#include "storage/database/DB_NewData.h"
#include "storage/queries/db_inter.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sync/SyncNames.h"

#include <QTemporaryDir>
#include <QtTest>

#include <chrono>
#include <source_location>

// A device that is connected to a practice company, with a clock that is stepped by hand. All of its data is
// in one folder, which another process can continue to use.
class TestDevice {
public:
    using Caller = std::source_location; // the call that is named if its wait doesn't end

    explicit TestDevice(const QString &folder, const QByteArray &deployment)
    {
        SettingFile::LocalDataPath = folder;
        const QString file = folder + "/deployment.json";
        WholeFile::write(file, deployment);
        Deployment::Load(file);
        Clock::stepByHand(true);
    }
    ~TestDevice() { close(); }
    Q_DISABLE_COPY_MOVE(TestDevice)

    static void close()
    {
        DB_TableBase_rsc::Close_DB_N();
        DB_TableBase_ast::Close_DB_N();
        db_inter::CleanCategoryCache();
    }

    static bool signIn(const QString &code, OAuthController::HomeType module = OAuthController::RSC,
                       Caller caller = Caller::current())
    {
        bool ended = false, success = false;
        OAuthController::CheckLogin(code, {}, [&](bool signedIn) {
            ended = true;
            success = signedIn;
        });
        runUntil([&] { return ended; }, caller);
        OAuthController::homeType = module;
        return success;
    }

    // Ends the whole test if the condition isn't met in time.
    template<class Ended> static void runUntil(const Ended &hasEnded, Caller caller = Caller::current())
    {
        const auto start = std::chrono::steady_clock::now();
        // Wakes the event loop every millisecond, because tasks also wait for steps of the clock.
        QTimer wake;
        wake.start(1);
        while (!hasEnded()) {
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            Clock::step();
            if (std::chrono::steady_clock::now() - start > std::chrono::minutes(2 * slowness))
                qFatal("%s:%u: This call has waited for too long.", caller.file_name(), caller.line());
        }
    }
    static void run(Task task, Caller caller = Caller::current())
    {
        const TaskHandle running = TaskHost::Instance()->start(std::move(task));
        runUntil([&] { return !running.running(); }, caller);
    }
    template<class T>
    static T run(TaskOf<T> task, Caller caller = Caller::current()) // returns the task's result
    {
        std::optional<T> answer;
        run(keep(std::move(task), &answer), caller);
        return *answer;
    }

    // Runs a complete synchronisation, and returns its final message, also after an error.
    static QString synchronise(std::shared_ptr<Database> database = DB_TableBase_rsc::I(),
                               Caller caller = Caller::current())
    {
        QString last;
        const auto id =
            database->OnSyncProgress.add([&](DB_TableBase::InfoState state, const QString &text, float) {
                texts.append(text);
                if (state == DB_TableBase::InfoState::Success)
                    last = text;
            });
        texts.clear();
        run(database->SyncAll(), caller);
        database->OnSyncProgress.remove(id);
        return last;
    }
    static inline QStringList texts; // the progress texts of the last synchronisation
    // The practice company has no patrol rounds or journals on this day, and no changes from then on.
    static inline const DateTime freeDay = DateTime::now().date().addDays(90);

    // Describes each row that differs between this device and the server, and each pending change.
    static QStringList differences(PracticeCompany &company, Database &database)
    {
        const auto pause = company.pause();
        QStringList found;
        for (const RecordType *type : database.Tables) {
            const ServerTable *table = company.tables().find(*type);
            if (!table)
                continue;
            QMap<QString, QString> theirs;
            for (const DB_TableBase *row : company.tables().seen(*table, OAuthController::COMID()))
                theirs.insert(TableMapping::of(*type).key(row).toString(), written(*row));
            for (const auto &row : database.GetItems(*type)) {
                const QString key = TableMapping::of(*type).key(row.get()).toString();
                const QString expected = theirs.take(key), ours = written(*row);
                if (expected != ours)
                    found << type->name + ' ' + key + ":\n here  " + ours + "\n there " + expected;
            }
            for (const QString &key : theirs.keys())
                found << type->name + ' ' + key + " is missing";
        }
        for (const auto &entry : database.GetItems<DB_NewData>())
            found << "waiting: " + entry->_Type + ' ' + entry->UUID2;
        return found;
    }

    // The value of a column, in the precision in which it is synchronised.
    static QString textOf(const FieldInfo &field, const DB_TableBase &row)
    {
        const void *value = field.at(&row);
        switch (field.type->kind) {
        case ValueType::Text:
            return *static_cast<const QString *>(value);
        case ValueType::Date:
            return static_cast<const DateTime *>(value)->toString(u"yyyy-MM-dd HH:mm:ss");
        case ValueType::Double:
            return QString::number(*static_cast<const double *>(value), 'g', 15);
        default:
            return QString::number(field.type->integer(value));
        }
    }

private:
    template<class T> static Task keep(TaskOf<T> task, std::optional<T> *answer)
    {
        *answer = co_await std::move(task);
    }
    static QString written(const DB_TableBase &row)
    {
        QStringList values;
        for (const FieldInfo &field : row.ownType().fields) {
            if (field.name != "UUID" && !field.marker<NeverFromJson>())
                values << textOf(field, row);
        }
        return values.join('|');
    }
};
