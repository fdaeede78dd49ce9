// Scrolling through a form of 300 rows in 200 painted steps, against a plain Flickable with plain items. Also
// checks that the layout isn't repeated.
#include "Compare.h"
#include "Forms.h"
#include "platform/rect/Layout.h"

#include <QQuickWindow>

namespace {

// Scrolls a page and a plain Flickable with the same rows from top to bottom and compares the time
// per painted step. timeOfStep() drives both through a function that takes the position as a part
// of the whole. Layout passes during the scrolling are added up over all rounds, and a single one
// makes the benchmark fail.
constexpr int steps = 200;

double timeOfStep(const std::function<void(double)> &scrollTo)
{
    Stage::window()->grabWindow(); // the first frame fills the caches
    const auto scroll = [&] {
        for (int step = 1; step <= steps; ++step) {
            // Goes from 1/200 to exactly 1; the position 0 is already painted by the frame before.
            scrollTo(double(step) / steps);
            Stage::window()->grabWindow();
        }
    };
    return timed(scroll, 1) / steps;
}

double timeBare(Forms &forms)
{
    QQmlComponent component(&Templates::engine());
    component.setData("import QtQuick\nFlickable { width: 1125; height: 2436; clip: true }", {});
    QQuickItem *flickable = Forms::make(component);
    flickable->setParentItem(Stage::root());
    const QQuickItem *items = forms.bare(flickable->property("contentItem").value<QQuickItem *>());
    // At least 300 rows of 132 and lines of 3 make 40,500, so with a view of 2,436 the range is
    // 38,064 or more. The height is known here because bare() forces the layout.
    const double range = items->height() - flickable->height();
    const double time = timeOfStep([&](double part) { flickable->setProperty("contentY", range * part); });
    delete flickable;
    return time;
}

double timePage(int &passes)
{
    TessaroUI::UIPage *page = Forms::page();
    // Read after the page is built, so that its own first layout doesn't count.
    const quint64 before = Layout::passes();
    const double time = timeOfStep([&](double part) {
        page->SR()->setOffset(page->SR()->furthest() * part);
        Clock::step();
    });
    passes += int(Layout::passes() - before);
    page->node()->destroyNow();
    Clock::step();
    return time;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Forms::start();
    Stage::open();
    Forms forms;
    int passes = 0;
    const Quickest time(5, [&] { return timeBare(forms); }, [&] { return timePage(passes); });
    // A pass is counted as laying out all 300 rows.
    std::printf("rows laid out again: %d\n", passes * Forms::count);
    const int result = report("form_scroll", time.ours, time.plain, 1.5);
    Stage::close();
    return result | (passes == 0 ? 0 : 1);
}
