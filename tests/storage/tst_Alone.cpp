// Simulates a user who works alone: others have changed the same rows before the last download, but not
// since. Afterwards the server must have exactly what the user has saved, and nothing else. The app may be
// restarted, and the server may store values differently from what the app has sent. With odd seeds,
// responses may be lost. With even seeds, nothing may be sent twice. All actions depend on the seed, so a
// failure can be repeated:
//
//     build/tests/storage tst_Alone --seeds 1000
//     build/tests/storage tst_Alone --first 412 --seeds 1 --verbose
#include "Colleague.h"
#include "DeviceUser.h"
#include "Seeds.h"
#include "TestDevice.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/sync/PageDownload.h"

namespace {

class Simulation {
public:
    Simulation(int seed, bool isVerbose)
        : m_dice(seed), m_isVerbose(isVerbose), m_device(m_folder.path(), m_company.deployment()),
          m_ledger(m_company), m_saved(m_company), m_rows(makeRows()),
          m_others(m_company, m_ledger, m_rows, {"offline", "twins", "stock"}, seed + 1),
          m_user(m_ledger, m_saved, m_rows, DeviceUser::Alone, seed + 2), m_losesResponses(seed % 2)
    {
        // Some values are only recognised with the response.
        m_company.setHabits({.encodesPhotos = !m_losesResponses && m_dice.roll(2),
                             .dropsBlanks = m_dice.roll(2) == 0,
                             .knowsEmoji = m_losesResponses || m_dice.roll(2),
                             .endsLinesWithCrLf = m_dice.roll(2) == 0,
                             .setsUdate = !m_losesResponses && m_dice.roll(2),
                             .returnsSent = seed / 2 % 2 == 1});
    }

    QStringList run()
    {
        if (!TestDevice::signIn(m_company.codeFor("lin.shufen")))
            return {"nobody could sign in"};
        const auto hear = [this](const QString &text) { m_wrong << "the user was notified: " + text; };
        const auto told = WorkMessages::arrived.add(hear), noticed = WorkMessages::saved.add(hear);
        for (int i = 1; i <= 3 && m_wrong.isEmpty(); ++i) {
            const DateTime day = TestDevice::freeDay.addDays(i);
            OAuthController::homeType = m_dice.roll(2) ? OAuthController::AST : OAuthController::RSC;
            OAuthController::SetCOMID(m_rows.community);
            setTime(day.addSeconds(8 * 3600));
            {
                const auto pause = m_company.pause();
                m_others.work();
            }
            log("others:", m_others.log);
            synchronise();
            work(day.addSeconds(9 * 3600));
        }
        SettingFile::WaitForWriters();
        WorkMessages::arrived.remove(told);
        WorkMessages::saved.remove(noticed);
        return m_wrong + m_company.notes();
    }

private:
    // The user works and synchronises several times.
    void work(const DateTime &start)
    {
        m_saved.clear();
        setTime(start);
        for (int i = m_dice.roll(4); i >= 0; --i) {
            {
                const auto pause = m_company.pause();
                for (int forms = m_dice.roll(6); forms >= 0; --forms)
                    m_user.work();
            }
            log("user:", m_user.log);
            if (m_losesResponses)
                loseResponses();
            else // the app can't know that the text in an open form is the one that it has sent
                m_user.finishForms();
            TestDevice::synchronise(database());
            m_company.behave();
            if (!m_losesResponses)
                findRepeated();
            logUploads();
            if (m_dice.roll(3) == 0)
                TestDevice::close(); // as if the app had been restarted
        }
        m_user.finishForms();
        log("user:", m_user.log);
        synchronise();
        if (!m_losesResponses)
            findRepeated();
        logUploads();
        synchronise();
        for (const SeenRequest &request : m_company.requests()) {
            if (request.accepted)
                m_wrong << "sent again without a reason: " + request.path + ' ' + request.field("table");
        }
        const auto pause = m_company.pause();
        m_wrong << m_saved.wrong(start) << TestDevice::differences(m_company, *database());
    }

    void loseResponses()
    {
        for (int i = m_dice.roll(3); i > 0; --i)
            m_company.misbehave({.path = m_dice.roll(4) ? "upload" : "api-create-rsc-post",
                                 .spares = m_dice.roll(8),
                                 .times = 1 + m_dice.roll(4),
                                 .early = m_dice.roll(4) == 0,
                                 .drop = true});
    }

    // Finds rows that were sent twice in one synchronisation.
    void findRepeated()
    {
        QSet<QString> sent;
        for (const SeenRequest &request : m_company.requests()) {
            for (const auto &[name, value] : request.fields) {
                if (!name.endsWith("[UUID]"))
                    continue;
                if (sent.contains(value))
                    m_wrong << "sent again as overwritten: " + request.field("table") + ' ' + value;
                sent.insert(value);
            }
        }
    }

    void synchronise()
    {
        if (const QString last = TestDevice::synchronise(database()); last != "同步完成")
            m_wrong << "a synchronisation ended with " + last;
    }
    static std::shared_ptr<Database> database()
    {
        return OAuthController::homeType == OAuthController::AST ? DB_TableBase_ast::I()
                                                                 : DB_TableBase_rsc::I();
    }

    void setTime(const DateTime &time)
    {
        const auto pause = m_company.pause();
        m_company.tables().fixClock(time);
    }
    JointRows makeRows()
    {
        setTime(TestDevice::freeDay);
        const auto pause = m_company.pause();
        return JointRows::make(m_company.tables(), 27);
    }

    void log(const char *title, QStringList &lines) const
    {
        if (m_isVerbose && !lines.isEmpty())
            std::printf("%s\n  %s\n", title, qUtf8Printable(lines.join("\n  ")));
        lines.clear();
    }

    void logUploads()
    {
        QStringList uploads;
        for (const SeenRequest &request : m_company.requests()) {
            if (!request.path.contains("upload") && !request.path.endsWith("post"))
                continue;
            QStringList values;
            for (const auto &[name, value] : request.fields)
                values << value.left(100);
            uploads << (!request.accepted ? "failed   "
                        : request.spoiled ? "lost     "
                                          : "accepted ") +
                           request.path.section('/', -1) + ' ' + values.join('|').simplified();
        }
        log("uploads:", uploads);
        m_company.forget();
    }

    Dice m_dice;
    const bool m_isVerbose;
    const QTemporaryDir m_folder;
    PracticeCompany m_company;
    TestDevice m_device;
    Ledger m_ledger;
    SavedRows m_saved;
    const JointRows m_rows;
    Colleague m_others;
    DeviceUser m_user;
    const bool m_losesResponses;
    QStringList m_wrong;
};

} // namespace

static int run(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen"); // so that the test runs without a display
    QGuiApplication app(argc, argv);
    QCommandLineParser parser;
    // Together, the default seeds detect each of these faults: a text that is merged as a set of lines
    // although nobody else has changed it, and one that is sent again because the server stores it
    // differently.
    parser.addOptions(seedOptions(10));
    parser.addOption({"verbose", "Prints all actions."});
    parser.process(app);
    PageDownload::MostAtOnce = 1; // keeps the order of requests reproducible
    return runSeeds(parser, [&](int seed) { return Simulation(seed, parser.isSet("verbose")).run(); });
}
static const TestProgram program("tst_Alone", run);
