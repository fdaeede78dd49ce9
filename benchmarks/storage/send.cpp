// Sending 30 patrol results over a slow line, on which each request takes a second. Changes by others are
// downloaded in between. Compared with a synchronisation without unsent records, and one second per result.
#include "Compare.h"
#include "storage/PracticeDevice.h"

#include "storage/queries/db_inter.h"
#include "storage/records/DB_Patrol_Check_Log.h"

#include <QGuiApplication>

int main(int argc, char **argv)
{
    constexpr int results = 30;
    const QGuiApplication app(argc, argv);
    PracticeDevice device;
    device.company.misbehave({.delay = 1});
    const double plain = timed(synchronise, 1) + results;
    for (const auto &round : DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>().mid(0, results)) {
        round->answers += ' ';
        db_inter::Save(*round);
    }
    return report("send", timed(synchronise, 1), plain, 1.5);
}
