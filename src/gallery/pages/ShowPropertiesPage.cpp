/*
 * Shows the properties of one sample facility in three ways: with ShowProperties() after a strip
 * of photos, and with ShowProperties_v2() without and with its extra arguments. The three exhibits
 * use the same values, so their layouts can be compared.
 */
#include "ui/search/ShowProperties.h"

#include "gallery/frame/Exhibit.h"
#include "storage/records/DB_Facility.h"
#include "ui/widgets/display/UIThumb.h"
#include "ui/widgets/display/UIThumbViewer.h"

// Returns by value, so each exhibit has a record of its own. The long spec shows what happens to a
// value that needs much room.
static DB_Facility pump()
{
    DB_Facility pump;
    pump.no_qr = 1;
    pump.district = "北區";
    pump.buildno = "A棟";
    pump.floor = "B2";
    pump.stair = "東梯";
    pump.area = "機房";
    pump.space = "揚水泵浦間";
    pump.public_type = "L";
    pump.brand = "川源";
    pump.spec = "揚程 60 公尺，流量每分鐘 500 公升，附備用電源與遠端監控模組";
    pump.price = 86000;
    pump.g_date = DateTime(2019, 5, 20);
    return pump;
}

EXHIBIT(ShowProperties)
{
    auto *photos = UIThumbViewer::Load();
    for (const char *color : {"#39AB4A", "#299BD2", "#E08A11", "#B365A3", "#808080"})
        photos->AddChild(UIThumb::Load(Exhibit::photo(color), color));
    page.add(photos);
    // Lives on the stack, so the pointer passed below is good just until this function ends.
    const DB_Facility facility = pump();
    TessaroUI::Utility::ShowProperties(&facility, page.page());
}

EXHIBIT(ShowProperties_v2)
{
    const DB_Facility facility = pump();
    TessaroUI::Utility::ShowProperties_v2(&facility, page.page());
}

EXHIBIT(ShowAllProperties)
{
    const DB_Facility facility = pump();
    TessaroUI::Utility::ShowProperties_v2(&facility, page.page(), true, TextAnchor::MiddleRight);
}
