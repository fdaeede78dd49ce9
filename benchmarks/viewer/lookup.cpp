// Looking up a component in the model directly after the start of the app, with 100,000 components against
// 1,000.
#include "Compare.h"

#include "core/settings/SettingFile.h"
#include "core/tools/Debug2.h"
#include "platform/Types.h"
#include "platform/data/UUID.h"
#include "platform/tree/Stage.h"
#include "viewer/store/ModelStore.h"

#include <QGuiApplication>
#include <QTemporaryDir>

// Writes the components to a database in a new folder, closes it and measures lookups that have to
// begin with a closed store.
static double firstLookup(int components)
{
    const QTemporaryDir folder;
    SettingFile::LocalDataPath = folder.path();
    QList<J_v2componets_min> all(components);
    for (J_v2componets_min &component : all) {
        component.guid = newUUID();
        component.bimid = component.guid.left(8);
        component.name = "給水管 DN100";
    }
    ModelDBProcessor_V2 model;
    model.Open();
    model.WriteFacilities(all);
    model.Close();
    const double time = timed(
        [&] {
            // Closing is part of each round, because the previous round leaves the store open and
            // would make this lookup a later one.
            ModelStore::Close();
            // Tries a guid from the middle of the list and one that doesn't exist, so that both
            // results are checked.
            if (!ModelStore::ExamGuid(all[components / 2].guid) || ModelStore::ExamGuid("none"))
                qFatal("It was looked up wrongly");
        },
        51);
    // The last round opened the store again, and its folder is deleted on return.
    ModelStore::Close();
    return time;
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Debug2::DebugEnabled = false;
    registerPlatformTypes();
    const double few = firstLookup(1'000), many = firstLookup(100'000);
    Stage::close();
    return report("lookup", many, few, 1.5);
}
