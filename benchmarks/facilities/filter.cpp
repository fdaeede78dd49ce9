// The filter for a list of 100,000 facilities with 2,000 or 32 names, each with a different position.
// Measures the time to open the sheet, to show more positions, and to show the results for a keyword and a
// selection, without animations. Also measures the memory that the app uses afterwards.
#include "Compare.h"
#include "UsedMemory.h"
#include "facilities/Device.h"
#include "storage/Building.h"

#include "facilities/PageFacilities.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "shell/pages/RegionTable.h"
#include "ui/search/UISearchPanel.h"

namespace {

Node *seen(const QString &ending, Node *in)
{
    if (!in->activeInHierarchy() || (!Graphics::text(in).isEmpty() && Graphics::text(in).endsWith(ending)))
        return in->activeInHierarchy() ? in : nullptr;
    for (Node *child : in->children()) {
        if (Node *found = seen(ending, child))
            return found;
    }
    return nullptr;
}

void click(const QString &text, Node *in = Stage::root())
{
    seen(text, in)->componentAbove<Button>()->onClick.raise();
}

Node *positions() // the group of positions in the open filter sheet, or null
{
    for (const auto &picker : Living::active<UISearchPicker>()) {
        if (seen("位置", picker->node()))
            return picker->node();
    }
    return nullptr;
}

void openSheet()
{
    PageBase::Target().StatusGroup->GetButton("資產設備_篩選")->node()->component<Button>()->onClick.raise();
    while (!positions() || !seen("更多", positions()))
        Clock::step();
}

void apply(Node *page, int names)
{
    click("完成");
    const QString ending = QString("共 %1 筆").arg(names);
    while (!Living::all<UISearchPanel>().isEmpty() || !seen(ending, page))
        Clock::step();
}

int measure(int names, const QString &keyword) // `keyword` matches eleven names
{
    constexpr double second = 1, mostMemory = 300;
    const Device12 device;
    const Building building(1, names);
    building.addFacilities();
    db_inter::FindTable<DB_Facility>()->connection().Execute("update \"DB_Facility\" set pos = 'P' || seq");
    std::printf("%d names\n", names);
    RegionTable::Entries[RegionEnum_all::資產設備].Page(device.root);
    while (!seen(QString("共 %1 筆").arg(names), device.root))
        Clock::step();

    int result = report("filter", timed(openSheet, 1), second, 1);
    const auto showMore = [] {
        click("更多", positions());
        Clock::step();
    };
    result |= report("filter_more", timed(showMore, 1), second, 1);
    const auto search = [&] {
        Living::all<UISearchBox>().first()->SetTextInput(keyword);
        apply(device.root, 11);
    };
    result |= report("filter_search", timed(search, 1), second, 1);
    openSheet();
    const auto choose = [&] {
        Living::all<UISearchBox>().first()->SetTextInput({});
        positions()->componentBelow<Toggle>()->setOn(true);
        apply(device.root, 1);
    };
    result |= report("filter_choice", timed(choose, 1), second, 1);
    std::printf("filter_memory: %.0f MB (at most %.0f)\n", usedMemory(), mostMemory);
    PageFacilities::ClearFilter();
    return result | (usedMemory() > mostMemory);
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    return measure(2'000, "設備 123") | measure(32, "設備 1");
}
