// Those 300 rows scrolled from end to end in 200 steps, each of them painted, against a bare Flickable over
// the bare items. No row is laid out again.
#include "Compare.h"
#include "Forms.h"
#include "rect/Layout.h"

#include <QQuickWindow>

namespace {

constexpr int steps = 200;

double timeOfStep(const std::function<void(double)> &scrollTo)
{
    Stage::window()->grabWindow(); // the first picture fills the caches
    return timed(
               [&] {
                   for (int step = 1; step <= steps; ++step) {
                       scrollTo(double(step) / steps);
                       Stage::window()->grabWindow();
                   }
               },
               3) /
           steps;
}

double timeBare(Forms &forms)
{
    QQmlComponent component(&Templates::engine());
    component.setData("import QtQuick\nFlickable { width: 1125; height: 2436; clip: true }", {});
    QQuickItem *flickable = Forms::make(component);
    flickable->setParentItem(Stage::root());
    const QQuickItem *items = forms.bare(flickable->property("contentItem").value<QQuickItem *>());
    const double range = items->height() - flickable->height();
    const double time = timeOfStep([&](double part) { flickable->setProperty("contentY", range * part); });
    delete flickable;
    return time;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Forms::start();
    Stage::open();
    Forms forms;
    const double bare = timeBare(forms);
    TessaroUI::UIPage *page = Forms::page();
    const quint64 before = Layout::passes();
    const double ours = timeOfStep([&](double part) {
        page->SR()->setOffset(page->SR()->furthest() * part);
        Clock::step();
    });
    const int passes = int(Layout::passes() - before);
    std::printf("rows laid out again: %d\n", passes * Forms::count);
    const int result = report("form_scroll", ours, bare, 1.5);
    Stage::close();
    return result | (passes == 0 ? 0 : 1);
}
