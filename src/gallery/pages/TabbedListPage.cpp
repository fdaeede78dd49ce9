#include "gallery/frame/Region.h"
#include "shell/listpages/TabbedList.h"

static FilterData filter({"name LIKE ?"});
static PickedPeriod period;

// A list page with a filter, a period and two tabs. The first one is empty, so the second one opens.
EXHIBIT(TabbedList)
{
    openRegion(page, "the filter, the period, and a list in two tabs", "養護巡檢");
    filter.Offer({{"[[座落]] [[樓層]]", "floor = ?", FilterData::ChoicesOf({"B1", "1F", "2F"})}});
    const auto read = [](bool isFirst, int page, int perPage, int &total) {
        TabbedList::Rows rows;
        total = isFirst ? 0 : 37;
        for (int i = perPage * (page - 1) + 1; i <= std::min(total, perPage * page); ++i)
            rows.append(
                std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{.Title = QString("電梯 %1").arg(i)}));
        return rows;
    };
    TabbedList::Show({{.Keys = {"待養護", "已養護"},
                       .Filter = {.Key = "filter", .Filter = &filter, .Placeholder = "[[設備名稱]]"},
                       .Period = {.Period = &period},
                       .Read = read}});
}
