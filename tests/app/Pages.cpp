/*
 * Works the app's pages by reading the node tree from RunningApp, choosing nodes by text, type or
 * path, and sending taps and drags at their coordinates. The functions tap(), tick() and fill() go
 * through reach(), which scrolls until the node can be tapped. Nothing is remembered between
 * calls: functions that wait read the tree anew in each round, until it shows the result or
 * RunningApp::patience runs out. Many actions are repeated because the app ignores taps during its
 * animations, so success is judged by what the tree shows afterwards.
 */
#include "Pages.h"

#include <QJsonArray>
#include <QtTest>

namespace {

// These are the app's own coordinates, in which y grows downwards. The page is 2 * middle = 1124
// wide.
constexpr double middle = 562, top = 420, bottom = 2240; // the area between the header and the toolbar

// Line break tags must be replaced before the other tags are removed, otherwise the lines would
// run together. The asterisk is cut off last, so it's also found if it had a tag of its own.
QString plain(QString text)
{
    static const QRegularExpression tags("<[^>]*>");
    text.replace("<br>", "\n").remove(tags);
    return (text.startsWith('*') ? text.mid(1) : text).trimmed();
}

// A rect holds x, y, width and height: [100, 400, 200, 80] has its centre at (200, 440). An empty
// node gives (0, 0).
QPointF centre(const QJsonObject &node)
{
    const QJsonValue rect = node["rect"];
    return {rect[0].toDouble() + rect[2].toDouble() / 2, rect[1].toDouble() + rect[3].toDouble() / 2};
}

} // namespace

// Only the horizontal position is checked, which drops nodes beside the screen. Nodes above or
// below it remain, so that reach() can scroll to them.
QList<QJsonObject> Pages::onScreen(const Test &test)
{
    QList<QJsonObject> found = m_app.seen();
    found.removeIf([&](const QJsonObject &node) {
        const double x = centre(node).x();
        return x <= 0 || x >= 2 * middle || !test(node);
    });
    return found;
}

// The finger moves along the left edge. If from is greater than to, it moves up, and the page
// scrolls down.
void Pages::drag(double from, double to)
{
    m_app.ask({{"do", "drag"}, {"from", QJsonArray{40, from}}, {"to", QJsonArray{40, to}}, {"seconds", 0.4}});
}

// Each round measures the node once, then taps it, scrolls by one drag, or leaves it for the next
// round. The result is true only if the app accepted the tap.
bool Pages::reach(const Test &test, int number, std::optional<double> x)
{
    QPointF before;
    const auto reached = [&] {
        QTest::qWait(80); // near its end, scrolling is so slow that it seems to have stopped
        const QJsonObject node = onScreen(test).value(number);
        const QPointF now = centre(node);
        // A tap needs the same centre in two successive rounds, so the first round never taps:
        // before is still (0, 0), and onScreen() lets no node with x = 0 through.
        if (node.isEmpty() || now != std::exchange(before, now))
            return false; // the node doesn't exist yet, or is still moving
        const QString path = node["path"].toString();
        if (!path.startsWith("LoadingPanel") && !m_app.node("LoadingPanel").isEmpty())
            return false; // it covers the pages
        const bool isHeader = path.contains("StatusGroup") || path.contains(".Row0");
        const bool isPage = path.startsWith("Home/Page");
        // Headers and nodes outside the pages don't scroll, so they are tapped wherever they are.
        // Others must first lie between the header and the toolbar, which would otherwise receive
        // the tap.
        if (isHeader || !isPage || (now.y() > top && now.y() < bottom)) {
            const QJsonArray at{x.value_or(now.x()), now.y()};
            return m_app.ask({{"do", "tap"}, {"at", at}})["accepted"].toBool();
        }
        // Moves the node towards the middle, y = 1330. For a node at 2500, the distance 1170 is
        // limited to 700, and the finger goes from 1680 to 980. The limit keeps both ends of the
        // drag inside the page area.
        const double way = std::clamp(now.y() - (top + bottom) / 2, -700.0, 700.0);
        drag((top + bottom + way) / 2, (top + bottom - way) / 2);
        return false;
    };
    return QTest::qWaitFor(reached, RunningApp::patience);
}

// The slash makes a name match as a whole: "Back" finds a node "Page/Back", but not "Page/GoBack".
bool Pages::tap(const QString &text)
{
    const auto is = [&](const QJsonObject &node) {
        return plain(node["text"].toString()).trimmed() == text ||
               node["path"].toString().endsWith('/' + text);
    };
    return reach(is, 0);
}

bool Pages::tap(const QString &type, int number)
{
    const auto is = [&](const QJsonObject &node) {
        return node["type"].toString().contains(type) || node["path"].toString().endsWith('/' + type);
    };
    return reach(is, number);
}

// Takes the height from the text but taps at x = 80, where the row has its tick box, instead of on
// the text.
bool Pages::tick(const QString &text)
{
    constexpr double column = 80;
    const auto is = [&](const QJsonObject &node) {
        return plain(node["text"].toString()).section('\n', 0, 0).trimmed() == text;
    };
    return reach(is, 0, column);
}

// The typing request names no field, so the tap has to come first to choose it. If the tap fails,
// nothing is typed.
bool Pages::fill(const QString &label, const QString &text)
{
    return tap(label) && !m_app.ask({{"do", "type"}, {"text", text}}).isEmpty();
}

bool Pages::pick(const QString &label, const QString &choice)
{
    const auto isThere = [this] { return !m_app.node("Picker").isEmpty(); };
    // Waits for the picker before tapping again, so that a slow one isn't tapped for twice.
    const auto opens = [&] { return tap(label) && QTest::qWaitFor(isThere, 2000 * slowness); };
    return QTest::qWaitFor(opens, RunningApp::patience) && // pages ignore taps while they slide in
           choose(choice);
}

bool Pages::choose(const QString &choice)
{
    const auto turned = [&] {
        double wheel = 0, row = 0;
        for (const QJsonObject &node : m_app.seen()) {
            const QString path = node["path"].toString();
            if (path.startsWith("Picker") && path.endsWith("Wheel"))
                wheel = centre(node).y();
            if (path.startsWith("Picker") && node["text"] == choice)
                row = centre(node).y();
        }
        if (wheel == 0)
            return false;
        // If the row doesn't exist yet, it is still 0 and thus far from the wheel's centre, and
        // the turning goes on.
        if (std::abs(wheel - row) < 4)
            return true;
        // Only the nearest rows exist. Others are further down.
        const double way = row == 0 ? -300 : std::clamp(wheel - row, -300.0, 300.0);
        // With the wheel's centre at 1900 and the row at 2100, the finger moves up by 200. A row
        // at 2400 takes more than one round, because a drag is limited to 300.
        m_app.ask({{"do", "drag"},
                   {"from", QJsonArray{middle, wheel}},
                   {"to", QJsonArray{middle, wheel + way}},
                   {"seconds", 1}});
        // The wheel may turn on after the drag, and its rows are measured again in the next round.
        QTest::qWait(500);
        return false;
    };
    const auto closes = [this] { // the picker ignores taps while it slides in
        m_app.ask({{"do", "tap"}, {"path", "Picker/Container/Box/Buttons/Done"}});
        return m_app.node("Picker").isEmpty();
    };
    return QTest::qWaitFor(turned, RunningApp::patience) && QTest::qWaitFor(closes, RunningApp::patience);
}

// Each round goes one month forward or taps the day, and only the calendar's disappearance counts
// as success. For 5 March 2024, it looks for "2024/03" and then for a cell "5", without a leading
// zero.
bool Pages::pickDay(const QDate &day)
{
    const QString plate = "DayPicker/Plate/";
    const auto closes = [&] { // taps once to get closer to the day
        if (m_app.node("DayPicker").isEmpty())
            return true;
        if (!m_app.texts(plate + "Controls/Shown").contains(day.toString("yyyy/MM"))) {
            m_app.ask({{"do", "tap"}, {"path", plate + "Controls/Right"}});
            return false;
        }
        for (const QJsonObject &node : m_app.seen()) {
            const QJsonArray rect = node["rect"].toArray();
            if (node["path"].toString().startsWith(plate + "Cells") &&
                node["text"] == QString::number(day.day()))
                m_app.ask(
                    {{"do", "tap"}, {"at", QJsonArray{rect[0].toDouble() + 5, rect[1].toDouble() + 5}}});
        }
        return false;
    };
    return QTest::qWaitFor(closes, RunningApp::patience);
}

// The simulated library must offer the file before the picker opens it. The steps then follow the
// picker: it opens, comes to rest, loads the photo into the editor, and closes.
bool Pages::addPhoto(const QString &slot, int number, const QString &file)
{
    m_app.ask({{"do", "library"}, {"access", "granted"}, {"file", file}});
    const auto opens = [&] { return tap(slot, number) && !m_app.node("PhotoPicker").isEmpty(); };
    // The body has arrived when its y is 0. A missing node gives -1, so it isn't mistaken for one
    // at rest.
    const auto rests = [&] { return m_app.node("PhotoPicker/Body")["rect"][1].toDouble(-1) == 0; };
    const auto press = [this](const QString &button) {
        return !m_app.ask({{"do", "tap"}, {"path", "PhotoPicker/Body/Safe/Room/" + button}}).isEmpty();
    };
    // The button can't be pressed until the photo is loaded into the editor.
    const auto accepts = [&] { return press("Editor/Controls/Tools/OK"); };
    return QTest::qWaitFor(opens, RunningApp::patience) && QTest::qWaitFor(rests, RunningApp::patience) &&
           press("Controls/Library") && QTest::qWaitFor(accepts, RunningApp::patience) &&
           m_app.isGone("PhotoPicker");
}

// The title must be seen first. Otherwise a dialog that hasn't opened yet would count as answered,
// because isAnswered only checks that none is there.
bool Pages::answer(const QString &title, const QString &button)
{
    const auto isAnswered = [&] {
        if (m_app.node("Dialog").isEmpty())
            return true;
        m_app.tap(button, 1000); // again, because questions that delete something ignore early taps
        return false;
    };
    return shows(title) && QTest::qWaitFor(isAnswered, RunningApp::patience);
}

// Since has() also finds nodes below the visible area, this scrolls only while the text isn't in
// the tree at all.
bool Pages::find(const QString &text)
{
    const auto found = [&] {
        if (has(text))
            return true;
        drag(1900, 1100);
        return false;
    };
    return QTest::qWaitFor(found, RunningApp::patience);
}

// The result of the tap is ignored, because turns() judges by the change of views.
bool Pages::open(const QString &row)
{
    return turns([&] { tap(row); });
}

bool Pages::goBack()
{
    return turns([&] { tap("Back"); });
}

// Taps again if nothing happens, because the page may still slide in.
bool Pages::turns(const std::function<void()> &press)
{
    constexpr int longest = 6000 * slowness;
    const auto views = [this] { // the titles of all views, including covered ones
        QStringList titles;
        // Asks for the whole tree, because seen() leaves out invisible nodes.
        for (const QJsonValue &node : m_app.ask({{"do", "tree"}})["nodes"].toArray()) {
            if (node["path"].toString().contains("StatusGroup/Titles/"))
                titles << node["path"].toString();
        }
        return titles;
    };
    // Must be read before the first press. A longer or shorter list then shows that a view has
    // opened or closed.
    const QStringList before = views();
    const auto turned = [&] {
        press();
        // Waits long before another press, which could otherwise hit something in the view that
        // has just opened.
        return QTest::qWaitFor([&] { return views() != before; }, longest);
    };
    return QTest::qWaitFor(turned, RunningApp::patience);
}

// Taps again until the panel opens, because pages ignore taps while they slide in.
bool Pages::openFilter(const QString &icon)
{
    const auto stands = [this] { return !m_app.node("SearchPanel").isEmpty(); };
    const auto opens = [&] { return tap(icon) && QTest::qWaitFor(stands, 2000 * slowness); };
    return QTest::qWaitFor(opens, RunningApp::patience);
}

// The camera starts with an empty code, so that the scanner opens without finding anything. The
// real code is shown only once the app has turned the back camera on.
bool Pages::scan(const QString &code)
{
    m_app.ask({{"do", "camera"}, {"devices", QJsonArray{"back"}}, {"access", "granted"}, {"code", ""}});
    const auto sees = [this] { return m_app.ask({{"do", "camera"}})["on"] == "back"; };
    const auto opens = [&] { return m_app.tap("Scan") && QTest::qWaitFor(sees, 3000 * slowness); };
    return QTest::qWaitFor(opens, RunningApp::patience) &&
           !m_app.ask({{"do", "camera"}, {"code", code}}).isEmpty();
}

void Pages::pull() { drag(900, 1900); }

// Looks only once and doesn't wait. The whole text must be equal, not just a part.
bool Pages::has(const QString &text)
{
    const auto is = [&](const QJsonObject &node) { return plain(node["text"].toString()) == text; };
    return !onScreen(is).isEmpty();
}

bool Pages::shows(const QString &text)
{
    return QTest::qWaitFor([&] { return has(text); }, RunningApp::patience);
}

bool Pages::showsPhotos(int count)
{
    const auto parts = [this](const QString &name, const QString &type) {
        return onScreen([&](const QJsonObject &node) {
                   return node["path"].toString().endsWith(name) && node["type"].toString().contains(type);
               })
            .size();
    };
    // Both conditions must hold in the same round: with a count of 3, two photos and one missing
    // don't suffice. The empty type matches every node.
    const auto shown = [&] {
        return parts("/Box/Photo", "Button") == count && parts("/Box/Missing", {}) == 0;
    };
    return QTest::qWaitFor(shown, RunningApp::patience);
}

// Gives one string per card, in the order of the tree, with the card's texts on separate lines.
// Empty texts are left out by texts().
QStringList Pages::cards()
{
    QStringList cards;
    for (const QJsonObject &card :
         onScreen([](const QJsonObject &node) { return node["type"].toString().contains("UIRepairCell"); })) {
        QStringList texts;
        for (const QString &text : m_app.texts(card["path"].toString()))
            texts << plain(text);
        cards << texts.join('\n');
    }
    return cards;
}
