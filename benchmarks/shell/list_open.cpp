// The time from setting a list's items until its first rows are shown, with 100,000 rows against 100.
#include "Compare.h"
#include "Rows.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Rows::start();
    auto *list = UIPageLoopEmail::Load();
    list->node()->setParentNode(Stage::root());
    const auto few = Rows::make(100), many = Rows::make(100000);
    Rows::open(list, few); // the first time also reads templates
    const auto timeOpening = [list](const auto &rows) { return timed([&] { Rows::open(list, rows); }, 1); };
    const Quickest time(50, [&] { return timeOpening(few); }, [&] { return timeOpening(many); });
    std::printf("%d cells on a screen of %d rows\n", int(list->BaseCells().size()),
                int(std::ceil(list->node()->height() / list->CellHeight())));
    const int result = report("list_open", time.ours, time.plain, 1.1);
    list->node()->destroyNow();
    Stage::close();
    return result;
}
