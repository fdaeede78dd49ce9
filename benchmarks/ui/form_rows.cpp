// 300 label and value rows with lines between them, added to a page and laid out, against the same texts and
// lines as bare Qt Quick items in a Column.
#include "Compare.h"
#include "Types.h"
#include "UiTypes.h"
#include "rect/Layout.h"
#include "time/Clock.h"
#include "tree/Stage.h"
#include "widgets/display/UILine.h"
#include "widgets/pages/TessaroUIPage.h"
#include "widgets/rows/UITextTextXL.h"

#include <QGuiApplication>
#include <QQmlComponent>

namespace {

constexpr int count = 300;

const char *const bareColumn = "import QtQuick\nColumn { width: 1125 }";
const char *const bareRow = R"(
import QtQuick
Rectangle {
    width: 1125
    height: Math.max(132, value.height + 66)
    property alias caption: label.text
    property alias content: value.text
    Text { id: label; x: 48; y: 33; width: 300; font.pixelSize: 45; textFormat: Text.PlainText; wrapMode: Text.Wrap }
    Text { id: value; x: 348; y: 33; width: 729; font.pixelSize: 45; textFormat: Text.PlainText; wrapMode: Text.Wrap }
})";
const char *const bareLine = "import QtQuick\nRectangle { x: 48; width: 1077; height: 3; color: '#ECECEC' }";

QString label(int row) { return QString("欄位 %1").arg(row); }
QString value(int row) { return QString("揚水泵浦間 %1 號基座，今早約 30 公分，中午擴大").arg(row); }

QQuickItem *make(QQmlComponent &component, const QVariantMap &properties = {})
{
    return qobject_cast<QQuickItem *>(component.createWithInitialProperties(properties));
}

QQuickItem *plain(QQmlComponent &column, QQmlComponent &row, QQmlComponent &line)
{
    QQuickItem *all = make(column);
    all->setParentItem(Stage::root());
    const auto add = [all](QQuickItem *item) {
        item->setParent(all);
        item->setParentItem(all);
    };
    for (int i = 0; i < count; ++i) {
        add(make(row, {{"caption", label(i)}, {"content", value(i)}}));
        add(make(line));
    }
    QMetaObject::invokeMethod(all, "forceLayout");
    return all;
}

TessaroUI::UIPage *ours()
{
    auto *page = TessaroUI::UIPage::Load();
    page->node()->setParentNode(Stage::root());
    for (int i = 0; i < count; ++i) {
        page->AddChild(UITextTextXL::Load({.Left = label(i), .Right = value(i)}));
        page->AddChild(UILine::Load());
    }
    Clock::step();
    return page;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    registerPlatformTypes();
    registerUiTypes();
    Clock::stepByHand(true);
    QQmlComponent column(&Templates::engine()), row(&Templates::engine()), line(&Templates::engine());
    column.setData(bareColumn, {});
    row.setData(bareRow, {});
    line.setData(bareLine, {});

    // Turn by turn, each in a tidy house.
    double bare = 0, form = 0;
    quint64 passes = 0;
    constexpr int rounds = 10;
    for (int round = 0; round < rounds; ++round) {
        QQuickItem *items = nullptr;
        bare += timed([&] { items = plain(column, row, line); }, 1);
        delete items;
        TessaroUI::UIPage *page = nullptr;
        const quint64 before = Layout::passes();
        form += timed([&] { page = ours(); }, 1);
        passes = Layout::passes() - before;
        page->node()->destroyNow();
        Clock::step();
        Templates::engine().collectGarbage();
    }
    std::printf("layout passes: %d\n", int(passes));
    return report("form_rows", form / rounds, bare / rounds, 3) | (passes == 1 ? 0 : 1);
}
