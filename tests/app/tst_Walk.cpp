/*
 * Performs a long series of random actions on the running app and counts what goes wrong. Before
 * the walk, a reply is written that the server must refuse; after it, the reply and its photo must
 * still be in the app's folder. In each step, act() picks an action from the last known widget
 * tree and returns a description of it for the log. If the app has ended or gives no answer,
 * bury() records the fault and prints the latest steps, and the next step starts the app again.
 * The exit status tells whether there were any faults.
 */
#include "Outside.h"
#include "Pages.h"
#include "TestDevice.h"

#include "storage/database/DB_NewData.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/sqlite/SQLiteConnection.h"

#include <QCommandLineParser>
#include <QDirIterator>
#include <QJsonArray>
#include <QJsonDocument>
#include <QtTest>

#include <random>

// Taps random widgets in all regions, while messages arrive and colleagues delete records or their names. The
// app must not crash, hang or report unexpected errors, and must not lose a reply that can't be sent. To run
// this test longer, preferably with a sanitised app:
//     build-sanitize/tests/app tst_Walk --steps 10000 --seed 7
namespace {

class Walk {
public:
    Walk(unsigned seed, bool tells) : m_random(seed), m_tells(tells)
    {
        m_company.push().write("lin.shufen", {{"title", "早"}});
    }

    int run(int steps) // returns the number of crashes, hangs, unexpected errors and lost replies
    {
        if (!writeReply()) {
            std::puts("The reply to a deleted report couldn't be written.");
            return 1;
        }
        for (int step = 0; step < steps; ++step) {
            // The first step continues the session that writeReply() opened; start() is needed
            // only after the app has ended.
            if (!m_app.runs())
                start();
            m_app.mayEnd(); // bury() reports it, and the walk continues
            const QString done = act();
            m_steps << QString("%1 %2").arg(step).arg(done);
            if (m_tells)
                std::puts(qUtf8Printable(m_steps.last()));
            if (!m_app.runs() || m_isStuck)
                bury();
        }
        // m_ends holds the crashes and hangs that bury() has seen. An app that doesn't quit
        // properly now adds one more.
        int faults = m_ends + (m_app.quit() ? 0 : 1);
        // Looks only after the app has quit, because hasReply() opens the app's own databases.
        if (!hasReply()) {
            std::puts("The unsent reply or its photo was lost.");
            ++faults;
        }
        for (const QByteArray &line : m_app.output().split('\n')) {
            // "Upload failed: timeout" would count as a fault, but "[12] Upload failed: timeout"
            // would not.
            if (line.startsWith('[') || !line.contains(" failed: "))
                continue; // lines that begin with "[" are from the web engine
            std::puts(line.constData());
            ++faults;
        }
        return faults;
    }

private:
    // Returns a number from 0 to count - 1, so count must be at least 1. For the same reason,
    // oneOf() must not get an empty list.
    int below(int count) { return std::uniform_int_distribution(0, count - 1)(m_random); }
    template<class T> const T &oneOf(const QList<T> &all) { return all[below(int(all.size()))]; }

    void start()
    {
        m_app.start(m_company.deployment());
        m_app.ask(
            {{"do", "camera"}, {"devices", QJsonArray{"back"}}, {"access", "granted"}, {"code", "5,27,E"}});
        m_app.ask({{"do", "library"}, {"access", "granted"}, {"file", ""}});
    }

    // Writes a reply with a photo while a colleague deletes the report.
    bool writeReply()
    {
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        const QString file = m_folder.filePath("reply.png");
        int report = 0;
        {
            // The braces end the pause before the app signs in and needs the server.
            const auto pause = m_company.pause();
            DB_Rsc_Post post = m_company.tables().all<DB_Rsc_Post>(27)[0];
            // The copy keeps the other fields of an existing report. Its new id is read from the
            // record that add() returns.
            post.id = 0;
            post.f_title = "排風機震動";
            post.threadid = "fan";
            post.parent_id = "";
            post.is_del = 0;
            post.c_date = DateTime::now();
            report = m_company.tables().add(post).id;
        }
        Pages pages(m_app);
        // The order matters, as each action needs the page that the one before it has opened. The
        // first failure skips the rest.
        if (!photo.save(file) || !m_app.enter(m_company.deployment(), "lin.shufen") ||
            !pages.open("排風機震動") || !pages.tap("留言板") || !pages.tap("UIStatusBarItem_Icon", 0) ||
            !pages.fill("內容", m_reply) || !pages.addPhoto("UIPhotoPickerItem", 0, file))
            return false;
        {
            const auto pause = m_company.pause();
            // The report disappears when the form is already filled in but not yet sent. Any
            // earlier, the app might not open the report; any later, the reply would be accepted
            // and nothing would remain unsent.
            m_company.tables().change<DB_Rsc_Post>(report, [](DB_Rsc_Post &post) { post.is_del = 1; });
        }
        // Only pages with the menu button show the message.
        return pages.tap("送出") && pages.accept("新增留言") && m_app.isGone("LoadingPanel") &&
               pages.goBack() && m_app.shows("您有1筆紀錄未送出，點選查看");
    }

    bool hasReply() const
    {
        // The app may keep several databases of this name in different folders, so all of them are
        // searched.
        QDirIterator databases(m_app.folder(), {"rsc.sqlite"}, QDir::Files, QDirIterator::Subdirectories);
        while (databases.hasNext()) {
            SQLiteConnection connection(databases.next());
            for (const auto &entry : connection.Query<DB_NewData>("select \"Content\" from \"DB_NewData\"")) {
                const QJsonDocument record = QJsonDocument::fromJson(entry->Content.toUtf8());
                // "pics" is a text that itself contains JSON, such as "[\"/a/b.png\"]", and
                // therefore has to be parsed a second time.
                const QString photos = record["pics"].toString();
                const QFileInfo photo(QJsonDocument::fromJson(photos.toUtf8())[0].toString());
                // Searches the app's folder for the name b.png alone, so the photo may have been
                // moved to another folder since the record was written.
                QDirIterator files(m_app.folder(), {photo.fileName()}, QDir::Files,
                                   QDirIterator::Subdirectories);
                // The first record with this text decides the result. An entry without a photo
                // name counts as lost.
                if (record["f_content"] == m_reply)
                    return !photo.fileName().isEmpty() && files.hasNext();
            }
        }
        return false;
    }

    void bury()
    {
        ++m_ends;
        // Must come before the reset below, and also ends an app that hangs, so that run() finds
        // it stopped and starts it again.
        m_app.quit(); // also prints the app's output after a crash
        // With fewer than 15 steps the position is negative, and mid() then returns the whole
        // list.
        std::printf("The last steps were:\n%s\n",
                    qUtf8Printable(m_steps.mid(m_steps.size() - 15).join('\n')));
        std::fflush(stdout);
        m_steps.clear();
        // The old tree describes an app that is gone. An empty one makes act() ask for a new one.
        m_tree = {};
        m_isStuck = false;
    }

    QString act()
    {
        // Often uses an outdated state of the app, like a user who taps quickly.
        if (below(3) == 0 || m_tree.isEmpty())
            m_tree = m_app.ask({{"do", "tree"}});
        const QJsonObject &tree = m_tree;
        // An empty tree is always a fresh answer here, because act() never keeps an empty one
        // without asking again. run() treats it as a hang.
        m_isStuck = tree.isEmpty();
        if (m_isStuck)
            return "gets no answer";
        // Comes before any random choice, so that an open question is always cancelled and the
        // reply that hasReply() looks for at the end isn't deleted.
        for (const char *question : {"刪除紀錄?", "Delete entry?"}) { // a tap may hit the button by chance
            if (m_app.shows(question, 0))
                return ask({{"do", "tap"}, {"path", "Dialog/Room/Card/Buttons/Cancel"}});
        }
        if (tree["scene"] == "Login")
            return enter();
        const auto isPanel = [](const QJsonValue &node) { return node["path"] == "LoadingPanel"; };
        // Waits in two of three cases while the panel is open. In the third, the walk goes on and
        // may tap what is behind it.
        if (std::ranges::any_of(tree["nodes"].toArray(), isPanel) && below(3) > 0) {
            QTest::qWait(200);
            m_tree = {};
            return "waits";
        }
        // The 3D view is in landscape. The size must be set before an action is chosen, because
        // the taps and drags below use it as their limits.
        m_canvas = tree["scene"] == "ARScene" ? QSizeF(2436, 1125) : QSizeF(1125, 2436);
        // Each branch covers the numbers from the previous limit up to its own. A plain tap on a
        // widget gets 5 to 58, or 54 of 100 steps, while 59 alone enters the building and 99 alone
        // reaches the last line.
        const int dice = below(100);
        if (dice < 5)
            return tapAnywhere();
        if (dice < 59)
            return tapSomething(tree, {});
        if (dice < 60)
            return enterBuilding();
        if (dice < 66)
            return tapSomething(tree,
                                oneOf(QStringList{"確定", "確認", "送出", "轉發", "OK", "Send", "Forward"}));
        if (dice < 72)
            return tapSomething(tree, "UIToolbarItemLabel");
        if (dice < 78)
            return tapSomething(tree, "Back");
        if (dice < 89)
            return drag();
        if (dice < 92)
            return ask({{"do", "type"}, {"text", oneOf(QStringList{"3", "水塔", "a'b\"%_<b>", "\b", "\n"})}});
        if (dice < 95)
            return choose();
        if (dice < 97)
            return write();
        if (dice < 99)
            return meddle();
        // "resume" is listed twice, so it's drawn in half of these cases and the app seldom stays
        // paused for long.
        return ask({{"do", oneOf(QStringList{"pause", "resume", "resume", "lowmemory"})}});
    }

    // Ignores the app's answer, as a tap that hits nothing is part of the walk, and returns the
    // request as the text for the log.
    QString ask(const QJsonObject &request)
    {
        m_app.ask(request);
        return QJsonDocument(request).toJson(QJsonDocument::Compact);
    }

    QString enter()
    {
        m_app.ask({{"do", "drag"},
                   {"from", QJsonArray{560, 2220}},
                   {"to", QJsonArray{560, 1500}},
                   {"seconds", 0.2}});
        QTest::qWait(2000 * slowness);
        // Asks for the tree again, because the swipe may already have led to Home, where there is
        // nothing to sign in to.
        if (m_app.ask({{"do", "tree"}})["scene"] == "Login" && m_app.asksForPassword())
            m_app.signIn("lin.shufen");
        m_app.isIn("Home");
        m_tree = {};
        return "signs in";
    }

    // Opens the 3D view, and accepts the download of its model.
    QString enterBuilding()
    {
        m_app.ask({{"do", "tap"}, {"text", "BIM"}});
        QTest::qWait(1000 * slowness);
        // Tries both languages, because choose() may have changed the app's language.
        for (const char *answer : {"確定", "OK"})
            m_app.ask({{"do", "tap"}, {"text", answer}});
        return "enters the building";
    }

    QString tapAnywhere()
    {
        const int x = below(int(m_canvas.width())), y = below(int(m_canvas.height()));
        return ask({{"do", "tap"}, {"at", QJsonArray{x, y}}});
    }

    // Taps a random widget of this type, or any text or button if `type` is empty. Prefers panels above the
    // page. Never deletes what can't be sent.
    QString tapSomething(const QJsonObject &tree, const QString &type)
    {
        // The canvases of ordinary pages. A widget on any other canvas, such as a dialog, goes
        // into `above`.
        static const QStringList pages{"Home",   "Toolbar",      "Menu",
                                       "Viewer", "Notification", "LowMemoryWarning"};
        QList<QJsonObject> all, above;
        for (const QJsonValue &value : tree["nodes"].toArray()) {
            const QJsonObject node = value.toObject();
            // The canvas is the first part of the path: "Home" for "Home/Page/Safe".
            const QString path = node["path"].toString(), canvas = path.section('/', 0, 0);
            // Keeps only widgets that a user could see and hit. The toolbar is left out if `type`
            // is empty, because act() gives the tabs a share of their own and they would otherwise
            // interrupt the visits to pages too often.
            if ((canvas == "BlockedPanel" && path.contains("/Delete")) || !node["visible"].toBool() ||
                node["alpha"].toDouble() == 0 || !takesTaps(node, type) ||
                !QRectF({}, m_canvas).contains(middleOf(node)) || (type.isEmpty() && canvas == "Toolbar"))
                continue;
            all << node;
            if (!pages.contains(canvas))
                above << node;
        }
        if (all.isEmpty())
            return "finds no " + type;
        // If there is something above the page, four of five taps go there. The fifth chooses from
        // all widgets, including those above.
        const QJsonObject target = oneOf(above.isEmpty() || below(5) == 0 ? all : above);
        const QPointF middle = middleOf(target);
        // One of twelve taps is doubled without a pause, which can open a page twice or hit what
        // has just appeared.
        const int times = below(12) == 0 ? 2 : 1;
        for (int i = 0; i < times; ++i)
            m_app.ask({{"do", "tap"}, {"at", QJsonArray{middle.x(), middle.y()}}});
        return QString("taps %1 \"%2\" %3")
            .arg(target["path"].toString(), target["text"].toString())
            .arg(times);
    }

    static bool takesTaps(const QJsonObject &node, const QString &type)
    {
        const QString is = node["type"].toString();
        // "Back" matches a widget whose type contains it, whose path ends with "/Back" or whose
        // text is exactly "Back".
        if (!type.isEmpty())
            return is.contains(type) || node["path"].toString().endsWith('/' + type) || node["text"] == type;
        return !node["text"].toString().isEmpty() || is.contains("Button") || is.contains("Toggle") ||
               is.contains("TickBox");
    }

    static QPointF middleOf(const QJsonObject &node)
    {
        // The rectangle holds x, y, width and height: [100, 200, 50, 20] has its middle at (125,
        // 210).
        const QJsonValue rect = node["rect"];
        return {rect[0].toDouble() + rect[2].toDouble() / 2, rect[1].toDouble() + rect[3].toDouble() / 2};
    }

    QString drag() // half of the drags pull down a list
    {
        const bool pulls = below(2) == 0;
        const int width = int(m_canvas.width()), height = int(m_canvas.height());
        // On a canvas 2436 pixels high, a pull goes from about 901 down to 1900. Both ends share
        // the same x, so the drags are always vertical.
        const double x = below(width), from = pulls ? height * 0.37 : below(height),
                     to = pulls ? height * 0.78 : below(height);
        return ask(
            {{"do", "drag"}, {"from", QJsonArray{x, from}}, {"to", QJsonArray{x, to}}, {"seconds", 0.2}});
    }

    // Chooses another language, community, module or text size in the menu, or synchronises.
    QString choose()
    {
        m_app.ask({{"do", "tap"}, {"at", QJsonArray{72, 156}}});
        QTest::qWait(400 * slowness);
        // Holds the options in both languages. One that isn't on the screen, such as "Sync" in a
        // Chinese menu, leaves the menu open for the next steps.
        const QString option = oneOf(QStringList{"English", "繁體中文", "同步", "Sync", "資產管理",
                                                 "Asset management", "修繕售服", "Repair & after-sales",
                                                 "翠堤天廈", "松濤苑", "較大", "一般", "Large", "Normal"});
        return ask({{"do", "tap"}, {"text", option}});
    }

    QString write()
    {
        {
            const auto pause = m_company.pause();
            const auto reports = m_company.tables().all<DB_Rsc_Post>(27);
            // meddle() may have removed all reports, and oneOf() needs at least one. The message
            // then refers to report 1, which no longer has to exist.
            const int report = reports.isEmpty() ? 1 : oneOf(reports).id;
            m_company.push().write(
                "lin.shufen",
                {{"title", "漏水"},
                 {"body", ""},
                 {"extra", {{"id", std::to_string(report)}, {"type", "post"}, {"comid", "27"}}}});
        }
        return ask({{"do", "notify"}, {"text", "漏水"}});
    }

    // Simulates a colleague who deletes a record or removes its name.
    QString meddle()
    {
        // Covers both the choice and the change in spoil(), so the chosen record can't disappear
        // in between.
        const auto pause = m_company.pause();
        switch (below(5)) {
        case 0:
            return spoil(&DB_Rsc_Post::id, &DB_Rsc_Post::f_title);
        case 1:
            return spoil(&DB_Asset::id, &DB_Asset::product_name);
        case 2:
            return spoil(&DB_Consumable::id, &DB_Consumable::product_name);
        case 3:
            return spoil(&DB_Patrol_Check::id, &DB_Patrol_Check::item_name);
        default:
            return spoil(&DB_Facility::seq, &DB_Facility::name);
        }
    }
    // Works for any record type through pointers to its members: `key` identifies the record and
    // `name` is the text to clear. Facilities use seq where the others use id.
    template<class Record, class Key> QString spoil(Key Record::*key, QString Record::*name)
    {
        const QList<Record> all = m_company.tables().all<Record>(27);
        if (all.isEmpty())
            return "no record is left";
        const Key chosen = oneOf(all).*key;
        if (below(2) == 0)
            m_company.tables().remove<Record>(chosen);
        else
            m_company.tables().change<Record>(chosen, [&](Record &record) { record.*name = ""; });
        return "colleagues change a " + recordType<Record>().name;
    }

    const QString m_reply = "明天帶零件來";
    // The same seed gives the same numbers, but the same walk only as long as the app answers
    // alike, because the widgets on the screen decide how the numbers are used.
    std::mt19937 m_random;
    const bool m_tells; // true if each step is printed
    QTemporaryDir m_folder;
    Outside m_outside;
    // Must be declared before m_app. Members are destroyed in reverse order, so the app goes
    // before the company it talks to.
    PracticeCompany m_company;
    RunningApp m_app;
    QStringList m_steps; // the steps since the last crash
    QJsonObject m_tree;  // the last known state of the app
    QSizeF m_canvas;
    int m_ends = 0;
    bool m_isStuck = false;
};

int run(int argc, char **argv)
{
    // Has to come before the QGuiApplication, which chooses its platform when it is constructed.
    qputenv("QT_QPA_PLATFORM", "offscreen"); // only for this program; the app uses a virtual display
    QGuiApplication app(argc, argv);
    QCommandLineParser options;
    options.addOptions({{"seed", "Seed of the random steps.", "N", "1"},
                        {"steps", "Number of steps.", "N", "150"},
                        {"tell", "Prints each step."}});
    options.process(app);
    // Returns 1 for any number of faults, because an exit status may keep only the lowest eight
    // bits and 256 faults would look like success.
    return Walk(options.value("seed").toUInt(), options.isSet("tell")).run(options.value("steps").toInt())
               ? 1
               : 0;
}

} // namespace

// Constructed before main() begins, which makes run() known under this name.
static const TestProgram program("tst_Walk", run);
