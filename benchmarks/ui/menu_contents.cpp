// Scrolling through a scroll page in 200 painted steps, with 19 other hidden contents of 300 rows each,
// against a page without them.
#include "Compare.h"
#include "MenuPages.h"

#include <QQuickWindow>

namespace {

double timeOfScrolling(int contents)
{
    Welmar::UI::UIPage *page = MenuPages::page();
    for (int content = 1; content < contents; ++content) {
        page->SetContent(QString::number(content));
        MenuPages::fill(page);
    }
    page->SetContent("default");
    Clock::step(1);
    Stage::window()->grabWindow(); // the first frame fills the caches
    constexpr int steps = 200;
    const auto scroll = [page] {
        for (int step = 1; step <= steps; ++step) {
            page->SR()->setOffset(page->SR()->furthest() * step / steps);
            Clock::step();
            Stage::window()->grabWindow();
        }
    };
    const double time = timed(scroll, 1);
    page->node()->destroyNow();
    Clock::step();
    return time;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    MenuPages::start();
    Stage::open();
    const Quickest time(5, [] { return timeOfScrolling(1); }, [] { return timeOfScrolling(20); });
    const int result = report("menu_contents", time.ours, time.plain, 1.1);
    Stage::close();
    return result;
}
