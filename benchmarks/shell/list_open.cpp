// From the moment that a list gets its items until the first rows are shown, with 100,000 rows against 100.
// The clock is stepped by hand: the list's waits cost nothing.
#include "Compare.h"
#include "ShellTypes.h"
#include "lists/UIPageLoopEmail.h"
#include "time/Clock.h"
#include "tree/Stage.h"

#include <QGuiApplication>

static UIPageLoopEmail::Items rows(int count)
{
    UIPageLoopEmail::Items items;
    for (int i = 0; i < count; ++i)
        items << std::make_shared<UISelector3::Metadata>(
            UISelector3::Metadata{.Text0 = QString::number(i), .Text1 = "someone@example.com"});
    return items;
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    registerShellTypes();
    Clock::stepByHand(true);
    Stage::open();

    auto *list = UIPageLoopEmail::Load();
    list->node()->setParentNode(Stage::root());
    const auto open = [list](const UIPageLoopEmail::Items &items) {
        list->SetMetaDatas(items);
        while (list->TopRow() < 0)
            Clock::step();
    };
    const auto few = rows(100), many = rows(100000);
    open(few); // templates are read once
    const double plain = timed([&] { open(few); }, 31);
    const double ours = timed([&] { open(many); }, 31);
    std::printf("%d cells on a screen of %d rows\n", int(list->BaseCells().size()),
                int(std::ceil(list->node()->height() / list->CellHeight())));
    const int result = report("list_open", ours, plain, 1.1);
    list->node()->destroyNow();
    Stage::close();
    return result;
}
