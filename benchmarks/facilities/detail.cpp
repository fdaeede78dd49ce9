// Opening a facility until its first tab is shown, with 100,000 facilities and 200,000 rows of each kind of
// record, against a tenth of the data.
#include "Compare.h"
#include "facilities/Device.h"
#include "storage/Building.h"

#include "capture/photos/UIPhotoSlider.h"
#include "facilities/facility/FacilityView.h"
#include "shell/views/RecordViews.h"
#include "storage/views/inter_DB_Facility.h"

static double timeWith(int part)
{
    const Device12 device;
    const Building building(part);
    building.addFacilities();
    building.addFacilityPhotos();
    building.addReports();
    building.addReportLines();
    building.addMaintenance();
    building.addStocktaking();
    building.addPatrol();
    const auto strip = [&] { return device.root->componentBelow<UIPhotoSlider>(); };
    PageBase::FillNullItem(); // adds an empty first page, because the facility opens as the second one
    int seq = 0;
    const auto open = [&] {
        FacilityView::open({.dbf = inter_DB_Facility::GetById(++seq)});
        while (!strip())
            Clock::step();
    };
    double best = 1;
    for (int round = 0; round < 20; ++round) {
        best = std::min(best, timed(open, 1));
        PageBase::MoveBack();
        while (strip())
            Clock::step();
    }
    return best;
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    RecordViews::Reports = [](auto...) {};
    RecordViews::Maintenance = [](auto...) {};
    RecordViews::Stocktaking = [](auto...) {};
    RecordViews::Patrol = [](auto...) {};
    const double part = timeWith(10);
    return report("detail", timeWith(1), part, 2);
}
