// From the moment that a list gets its items until the first rows are shown, with 100,000 rows against 100.
#include "Compare.h"
#include "Rows.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Rows::start();
    auto *list = UIPageLoopEmail::Load();
    list->node()->setParentNode(Stage::root());
    const auto few = Rows::make(100), many = Rows::make(100000);
    Rows::open(list, few); // templates are read once
    const double plain = timed([&] { Rows::open(list, few); }, 31);
    const double ours = timed([&] { Rows::open(list, many); }, 31);
    std::printf("%d cells on a screen of %d rows\n", int(list->BaseCells().size()),
                int(std::ceil(list->node()->height() / list->CellHeight())));
    const int result = report("list_open", ours, plain, 1.1);
    list->node()->destroyNow();
    Stage::close();
    return result;
}
