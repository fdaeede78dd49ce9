// The time from the tap on BIM to the complete plan of the same floor, with 100,000 components against 1,000.
#include "ViewerStage.h"

// The other components are on floors far above.
static void fill(int components)
{
    ModelDBProcessor_V2 model;
    model.Open();
    const auto floor = model.GetFacilitiesHeightEnum(0, 3);
    QList<J_v2componets_min> all;
    for (const auto &component : floor)
        all << *component;
    for (int i = 0; all.size() < components; ++i) {
        J_v2componets_min other = all[i % floor.size()];
        other.guid = "above-" + QString::number(i);
        other.py += 1000;
        other.qy += 1000;
        all << other;
    }
    model.connection().Execute("delete from \"J_v2componets_min\"");
    model.WriteFacilities(all);
    model.Close();
}

int main(int argc, char **argv)
{
    needDisplay(argv);
    const QGuiApplication app(argc, argv);
    const ViewerStage stage;
    const auto openWith = [](int components) {
        fill(components);
        std::vector<double> times;
        for (int round = 0; round < 9; ++round) {
            times.push_back(timed(ViewerStage::open, 1));
            ViewerStage::close();
        }
        return *std::ranges::min_element(times); // other programs can only increase the time
    };
    const double few = openWith(1'000), many = openWith(100'000);
    return report("open", many, few, 1.5);
}
