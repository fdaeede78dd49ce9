// The message board of a report with 300 replies of two photos each, against 30 replies. Measures the time to
// open it, and the memory that is still used after ten visits.
#include "Compare.h"
#include "Display.h"
#include "UsedMemory.h"
#include "repair/Reports.h"

#include "core/pictures/CachedPicture.h"
#include "repair/board/MessageBoard.h"
#include "storage/records/DB_Rsc_Post.h"
#include "ui/widgets/display/UIThumb.h"

#include <QDir>
#include <QProcess>
#include <QQuickWindow>

namespace {

// Writes replies + 1 posts with consecutive ids in one transaction. The first is the report, with
// a threadid such as "t1000", and the others name it as their parent_id. Reports therefore need
// ids that are further apart than their replies: main() uses 1,000 to 1,030 and 2,000 to 2,300.
MessageBoard::Report reportWith(int replies, int id)
{
    SQLiteConnection &connection = DB_TableBase_rsc::I()->connection();
    connection.BeginTransaction();
    DB_Rsc_Post post;
    for (int i = 0; i <= replies; ++i) {
        post.id = id + i;
        // The same `post` is written in each pass, so both fields are set in either case.
        // Otherwise the replies would keep the threadid of the report.
        post.threadid = i == 0 ? "t" + QString::number(id) : QString();
        post.parent_id = i == 0 ? QString() : "t" + QString::number(id);
        post.p_name = "林淑芬";
        post.f_type = 2;
        post.extra = R"({"f_content":"揚水泵浦間漏水，今早約 30 公分","f_pics":["a.jpg","b.jpg"]})";
        connection.InsertOrReplace(post);
    }
    connection.Commit();
    return inter_DB_Rsc_Post::Get_Repair_Record(QString::number(id));
}

TessaroUI::UIPage *openPage()
{
    auto *page = TessaroUI::UIPage::Load();
    page->node()->setParentNode(Stage::root());
    return page;
}

// Loading the empty page and destroying it are outside the measured part, which is filling it and
// the first step of the clock.
double timeToShow(const MessageBoard::Report &report)
{
    auto *page = openPage();
    const double time = timed(
        [&] {
            MessageBoard::fill(page, report);
            Clock::step();
        },
        1);
    page->node()->destroyNow();
    Clock::step();
    return time;
}

// Stepping the clock doesn't paint. Grabbing the window renders it at once, so that the memory
// includes what painting needs.
void draw()
{
    Clock::step();
    Stage::window()->grabWindow();
}

// Prints the used memory after each visit. The user scrolls to the end during a visit.
int visit(int replies)
{
    constexpr int places = 10;
    const Reports device;
    const auto report = reportWith(replies, 1'000);
    QDir().mkpath(UIThumb::Cache());
    QImage photo(200, 150, QImage::Format_RGB32);
    photo.fill(Qt::darkGreen);
    for (const char *name : {"a.jpg", "b.jpg"}) {
        // Puts both sizes of each photo where the cache expects them, so that they are there
        // before the first visit.
        const CachedPicture cached(UIThumb::Cache(), report->Get_Reply()[0]->Rsc_Post->PhotoAddress(name));
        photo.save(cached.full);
        photo.save(cached.small);
    }
    for (int visit = 0; visit < 10; ++visit) {
        auto *page = openPage();
        MessageBoard::fill(page, report);
        draw();
        for (int place = 1; place <= places; ++place) {
            // Goes from 0.9 down to 0 in ten steps, where 0 is the end of the board.
            page->SR()->setNormalizedPosition({0, 1 - double(place) / places});
            draw();
        }
        page->node()->destroyNow();
        draw();
        std::printf("%.1f\n", usedMemory());
    }
    return 0;
}

// Starts this program again with the number of replies as its argument, which makes main() call
// visit(). A process of its own keeps the memory of one measurement out of the other. Each line of
// its standard output is taken as a number, so visit() must print nothing else there; errors are
// passed on to the terminal.
QList<double> memoryAfterVisits(int replies)
{
    QProcess process;
    process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    process.start(QCoreApplication::applicationFilePath(), {QString::number(replies)});
    process.waitForFinished(-1);
    QList<double> used;
    for (const QByteArray &line : process.readAll().trimmed().split('\n'))
        used << line.toDouble();
    return used;
}

// If the other process printed nothing, both values are 0. Their quotient is then NaN, for which
// the comparison is false, so the check fails.
int reportMemory(const char *name, double ours, double plain, double limit)
{
    std::printf("%s: %.2f (at most %.2f; %.0f MB against %.0f MB)\n", name, ours / plain, limit, ours, plain);
    return ours / plain <= limit ? 0 : 1;
}

} // namespace

int main(int argc, char **argv)
{
    if (argc > 1)
        needDisplay(argv);
    const QGuiApplication app(argc, argv);
    if (argc > 1)
        return visit(std::atoi(argv[1]));

    const Reports device;
    const auto few = reportWith(30, 1'000), many = reportWith(300, 2'000);
    timeToShow(few); // the first time also reads templates
    const Quickest time(5, [&] { return timeToShow(few); }, [&] { return timeToShow(many); });
    const QList<double> usedByFew = memoryAfterVisits(30), used = memoryAfterVisits(300);
    // Index 9 is the tenth visit and index 1 the second. The first visit isn't used, as it also
    // loads what later visits share. Eight more visits may add 5 % at most.
    return report("board", time.ours, time.plain, 2) |
           reportMemory("board_memory", used.value(9), used.value(1), 1.05) |
           reportMemory("board_memory, against a short one", used.value(1), usedByFew.value(1), 1.2);
}
