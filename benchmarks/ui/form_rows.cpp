// 300 label and value rows with lines between them, added to a page and laid out, against the same texts and
// lines as bare Qt Quick items in a Column.
#include "Compare.h"
#include "Forms.h"
#include "platform/rect/Layout.h"

#include <QQmlEngine>

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Forms::start();
    Forms forms;

    // Turn by turn, each in a tidy house.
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
