// Opening a filter sheet with 2,000 choices in 10 groups until it is complete, without the duration of the
// animation, against creating 2,000 plain Qt Quick chips.
#include "Compare.h"
#include "platform/time/Clock.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "ui/UiTypes.h"
#include "ui/search/UISearchPanel.h"

#include <QGuiApplication>
#include <QQmlComponent>

namespace {

// Compares the opening of a filter sheet with the creation of as many bare chips. Each of seven
// rounds opens the sheet, steps the clock until it is complete, and closes it again outside the
// measured time. The median of the rounds goes to report(), against the time of the bare chips.
constexpr int groups = 10, choices = 200;

const char *const bareChip = R"(
import QtQuick
Rectangle {
    width: 464; height: 90; radius: 18
    property alias caption: label.text
    Text { id: label; anchors.centerIn: parent; font.pixelSize: 45; textFormat: Text.PlainText }
})";

QString name(int choice) { return QString("機房 %1").arg(choice); }

void makeBareChips(QQmlComponent &chip)
{
    // Owns the chips and deletes them at the end of the function, so their removal is part of the
    // measured time. It belongs to no window, so nothing is painted.
    QQuickItem all;
    for (int i = 0; i < groups * choices; ++i) {
        auto *item = qobject_cast<QQuickItem *>(chip.createWithInitialProperties({{"caption", name(i)}}));
        item->setParent(&all);
        item->setParentItem(&all);
    }
}

// The clock is stepped by hand, so that only the computing time of the animation's frames is included.
void openSheet(const UISearchPanel::ConditionMap &conditions, CanvasGroup *page)
{
    UISearchPanel::Load({.PreCanvas = page, .Conditions = conditions});
    // Complete means that the page behind has faded out and that there is a picker for each group;
    // either can come last.
    while (page->alpha() > 0 || Living::all<UISearchPicker>().size() < groups)
        Clock::step();
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    registerUiTypes();
    Clock::stepByHand(true);
    QQmlComponent chip(&Templates::engine());
    chip.setData(bareChip, {});

    UISearchPanel::ConditionMap conditions;
    for (int group = 0; group < groups; ++group) {
        QStringList names;
        // Numbers continue across the groups, so no name occurs twice: choice 5 of group 3 is
        // number 605.
        for (int i = 0; i < choices; ++i)
            names << name(group * choices + i);
        conditions.insert(QString("座落 %1").arg(group), UISearchPicker::CellsOf(names));
    }

    auto *page = Node::create("Page")->add<CanvasGroup>();
    const double bare = timed([&] { makeBareChips(chip); });
    std::vector<double> times;
    for (int round = 0; round < 7; ++round) {
        // A single run per measurement, because the sheet has to be closed before it can be opened
        // again.
        times.push_back(timed([&] { openSheet(conditions, page); }, 1));
        UISearchPanel::Close();
        // Closing takes frames too. Pickers left from this round would count in the next one and
        // end its waiting too early.
        while (!Living::all<UISearchPanel>().isEmpty())
            Clock::step();
    }
    std::ranges::sort(times);
    // After sorting, index 3 of the seven times is the median, so a few slow rounds don't matter.
    return report("filter_sheet", times[3], bare, 1);
}
