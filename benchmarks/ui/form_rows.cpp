// Adding 300 rows with a label and a value, separated by lines, to a page, including the layout, against the
// same texts and lines as plain Qt Quick items in a Column.
#include "Compare.h"
#include "Forms.h"
#include "platform/rect/Layout.h"

#include <QQmlEngine>

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Forms::start();
    Forms forms;

    // Measured alternately, with a cleanup after each.
    double bare = 0, form = 0;
    quint64 passes = 0;
    constexpr int rounds = 10;
    for (int round = 0; round < rounds; ++round) {
        QQuickItem *items = nullptr;
        bare += timed([&] { items = forms.bare(); }, 1);
        delete items;
        TessaroUI::UIPage *page = nullptr;
        const quint64 before = Layout::passes();
        form += timed([&] { page = Forms::page(); }, 1);
        passes = Layout::passes() - before;
        page->node()->destroyNow();
        Clock::step();
        Templates::engine().collectGarbage();
    }
    std::printf("layout passes: %d\n", int(passes));
    return report("form_rows", form / rounds, bare / rounds, 3) | (passes == 1 ? 0 : 1);
}
