// Filling a list with 100,000 records and scrolling by 200 rows, against a list with 1,000 records.
#include "Compare.h"
#include "KitPanel.h"
#include "planned/bimkit/pages/ui_loop_page_ui_item_lable.h"
#include "platform/input/ScrollView.h"

#include <private/qquickwindow_p.h>

using namespace ui_corvane;
using List = ui_loop_page_ui_item_lable;

static List::List records(int count)
{
    auto records = std::make_shared<QList<List::Data>>();
    for (int i = 0; i < count; ++i)
        *records << List::Data{QString("泵浦 %1").arg(i), "B2"};
    return records;
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    KitPanel::start();
    auto *list = KitPanel::open<List>();
    // Filling the list is part of the time, so work that grows with the number of records raises
    // the ratio.
    const auto use = [list](const List::List &data) {
        return timed(
            [&] {
                list->AddChild(ui_item_lable::STYLE::Left_Right, data);
                Clock::step();
                for (int row = 1; row <= 200; ++row) {
                    // A row takes 70, so the last offset is 200 * 70 = 14,000. Each row gets a
                    // step of its own; a single jump would skip the rows between.
                    list->Scroll()->setOffset({0, row * 70.0});
                    Clock::step();
                    QQuickWindowPrivate::get(Stage::window())->polishItems(); // lays out the texts
                }
            },
            1);
    };
    const List::List many = records(100'000), few = records(1'000);
    double ofMany = 1, ofFew = 1; // shortest times, measured alternately
    // The limit of 1.1 leaves little room for noise, hence the shortest of many rounds.
    for (int round = 0; round < 200; ++round) {
        ofFew = std::min(ofFew, use(few));
        ofMany = std::min(ofMany, use(many));
    }
    const int result = report("loop_scroll", ofMany, ofFew, 1.1);
    Stage::close();
    return result;
}
