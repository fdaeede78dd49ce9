// Sending the result of a patrol after 130,000 earlier ones, against 1,000, at 2 Mbit/s.
#include "Compare.h"
#include "storage/PracticeDevice.h"

#include "practice/sync/ServerTables.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Patrol_Check_Log.h"

#include <QGuiApplication>

// Times the sending of five changed patrol results while the company has 1,000 additional earlier
// rounds, and again after 129,000 more. This function adds the rounds on the company's side by
// repeating known ones; sendResults() first downloads them at full speed, and only then slows the
// line and measures.
static void addEarlierRounds(PracticeCompany &company, int count)
{
    const auto pause = company.pause();
    ServerTables &tables = company.tables();
    const auto known = tables.all<DB_Patrol_Check_Log>(27);
    for (int i = 0; i < count; ++i) {
        // The known rounds are used in turn, so there must be at least one.
        DB_Patrol_Check_Log round = known[i % known.size()];
        // Without this, each copy would carry the id of its source.
        round.id = QString();
        // The rounds lie 2,000 seconds apart, going back from yesterday: number 43 is about one
        // day older than number 0, and number 128,999 about eight years.
        round.date = round.sync_time = tables.now().addDays(-1).addSeconds(-2000.0 * i);
        tables.add(std::move(round));
    }
}

// The median time in seconds.
static double sendResults(PracticeCompany &company)
{
    synchronise();
    company.misbehave({.bytesPerSecond = 250'000});
    const auto rounds = DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>(
        {R"(select * from "DB_Patrol_Check_Log" order by "date" desc limit 5)"});
    // The counter lives in the lambda, so each run sends another result. The number of runs is the
    // size of the list, which keeps the index in range.
    const double time = timed(
        [&, next = 0]() mutable {
            DB_Patrol_Check_Log &round = *rounds[next++];
            round.answers += ' ';
            db_inter::Save(round);
            QEventLoop loop;
            TaskHost::DoAndWait(DB_TableBase_rsc::I()->SyncList({&recordType<DB_Patrol_Check_Log>()}),
                                [&] { loop.quit(); });
            loop.exec();
        },
        int(rounds.size()));
    company.behave();
    return time;
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    PracticeDevice device;
    addEarlierRounds(device.company, 1'000);
    const double plain = sendResults(device.company);
    addEarlierRounds(device.company, 129'000);
    return report("send_after_years", sendResults(device.company), plain, 2);
}
