// The first photo of each facility in a group of 1,000.
#include "storage/Opening.h"

#include "storage/views/inter_DB_Facility.h"

// Measures looking up the photos of 1,000 facilities one after the other, and ends the program if
// one has none.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening photos{"photos", 1};
    photos.fill = [](const Building &building) { building.addFacilityPhotos(); };
    photos.open = [] {
        const auto facility = std::make_shared<DB_Facility>();
        const inter_DB_Facility view(facility);
        for (int seq = 1; seq <= 1'000; ++seq) {
            // The view shares this object, so changing seq is enough to move it to the next
            // facility: 7, 14 and so on up to 7,000.
            facility->seq = seq * 7;
            if (view.GetFacilityPics().isEmpty())
                qFatal("no photo");
        }
    };
    photos.passes = {"select equip_seq, is_del, pic_order from DB_Facility_Pic"};
    return photos.measure();
}
