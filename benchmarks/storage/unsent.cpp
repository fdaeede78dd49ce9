// Sending 5,000 unsent edits in one synchronisation, against ten synchronisations with 500 each.
#include "FirstSync.h"

#include "storage/records/DB_Patrol_Check_Log.h"

int main(int argc, char **argv)
{
    constexpr int edits = 5'000, parts = 10;
    const QGuiApplication app(argc, argv);
    FirstSync device(edits * 5 / 2); // two fifths of these rows are patrol results
    device.run();
    const auto send = [&](int first, int count) {
        for (const auto &result : DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>().mid(first, count)) {
            result->answers += ' ';
            db_inter::Save(*result);
        }
        return device.run();
    };
    double few = 0;
    for (int part = 0; part < parts; ++part)
        few += send(part * edits / parts, edits / parts);
    return report("unsent", send(0, edits), few, 1.2);
}
