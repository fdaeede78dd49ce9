// Kills the app in the middle of downloads:
//
//     build/tests/viewer tst_ModelInterrupted --rounds 50
#include "ModelDevice.h"
#include "platform/tree/Stage.h"

#include <QProcess>
#include <QRandomGenerator>

#include <csignal>

namespace {

// Passed both to the building that is changed and to the comparison at the end of each round, so
// that the two speak of the same one.
constexpr int community = 15; // the community with the smaller building
int rounds = 12;

// Runs in the process that is killed.
int download(const QString &folder)
{
    // The child shares no memory with the test. It works from the folder it is given, where
    // deployment.json must already exist because the result of the read is dereferenced at once.
    registerPlatformTypes();
    const ModelDevice device(folder, *WholeFile::read(folder + "/deployment.json"));
    OAuthController::homeType = OAuthController::RSC;
    ModelDevice::download(false);
    return 0;
}

} // namespace

class tst_ModelInterrupted : public QObject {
    Q_OBJECT

    // Appends "#" and the edition to the names of all parts of the building.
    static void rename(PracticeCompany &company, const QString &edition)
    {
        // Only the text before the first "#" is kept, so a later edition replaces the earlier one:
        // "Wall#0" becomes "Wall#1", not "Wall#0#1".
        company.changeBuildings([&](Buildings &buildings) {
            for (auto &[guid, part] : buildings.model().parts)
                part.name = part.name.section('#', 0, 0) + '#' + edition;
        });
    }

private slots:
    void theOldModelOrTheNewOne()
    {
        registerPlatformTypes();
        PracticeCompany company;
        company.changeBuildings([](Buildings &buildings) { buildings.open(community); });
        const QTemporaryDir folder;
        const ModelDevice device(folder.path(), company.deployment());
        QVERIFY(TestDevice::signIn(company.codeFor("lin.shufen")));
        OAuthController::SetCOMID(community);
        QVERIFY(OAuthController::UserSettingInstance().Save());
        rename(company, "0");
        company.forget();
        QCOMPARE(ModelDevice::download(false), "同步完成");
        // The number of requests of one undisturbed download. forget() comes just before it, so
        // that sign-in and preparation are not counted.
        const auto requests = int(company.requests().size());
        ModelDevice::closeModel();

        QString current = "0";
        int killed = 0;
        for (int round = 1; round <= rounds; ++round) {
            const QString next = QString::number(round);
            rename(company, next);
            QProcess process;
            // Half of the processes are killed near the end, when the new model replaces the old one.
            auto *dice = QRandomGenerator::global();
            // bounded(n) gives 0 to n - 1, so with 20 requests the other half stops at one of the
            // requests 1 to 20.
            const int last = dice->bounded(2) ? requests : 1 + dice->bounded(requests);
            // Atomic, because the handler may count down on another thread while the loop below
            // reads.
            std::atomic_int left = last;
            company.beforeAnswers([&](const SeenRequest &) { --left; });
            process.start(QCoreApplication::applicationFilePath(),
                          {"tst_ModelInterrupted", "--download", folder.path()});
            QVERIFY(process.waitForStarted());
            // Ends when the chosen request has arrived, or earlier if the process has ended by
            // itself.
            while (left > 0 && process.state() == QProcess::Running)
                process.waitForFinished(1);
            // The exponent is 8 to 17, so the upper bound lies between 256 and 131072
            // microseconds. Drawing the exponent first makes very short delays as likely to be
            // tried as long ones.
            QThread::usleep(dice->bounded(1 << dice->bounded(8, 18)));
            killed += process.state() == QProcess::Running;
            process.kill();
            // The process must be gone before the test opens the same model.
            process.waitForFinished();
            // The handler refers to a variable of this round, so it is removed before the round
            // ends.
            company.beforeAnswers({});

            ModelDBProcessor_V2 model;
            model.Open();
            QSet<QString> editions;
            for (const auto &component : model.GetFacilitiesHeightEnum(-1e6f, 1e6f))
                editions << component->name.section('#', 1);
            // No edition would mean an empty model, two a mixture of old and new parts.
            QCOMPARE(editions.size(), 1);
            QVERIFY2(editions.contains(current) || editions.contains(next), qPrintable(next));
            // A download may have finished before the kill, so either edition can be the one that
            // the next round starts from.
            current = *editions.begin();
            model.Close();
            // The company goes back to the edition that survived, otherwise every name would count
            // as a difference.
            rename(company, current);
            QCOMPARE(ModelDevice::differences(company, community), QStringList());
        }
        // Guards against a run that proves nothing: at least one new model must have arrived, and
        // at least one process must have been stopped while it ran.
        QVERIFY(current != "0" && killed > 0);
        Stage::close();
    }
};

static int run(int argc, char **argv)
{
    // The name of the test takes the place of argv[0] here, so the three arguments given to the
    // child arrive as argc == 3.
    if (argc == 3 && qstrcmp(argv[1], "--download") == 0) {
        const QGuiApplication app(argc, argv);
        return download(argv[2]);
    }
    if (argc == 3 && qstrcmp(argv[1], "--rounds") == 0)
        rounds = QByteArray(argv[2]).toInt();
    // Passes on the first argument alone, as Qt Test would not know --rounds.
    return runTest<tst_ModelInterrupted, QGuiApplication>(1, argv);
}
static const TestProgram program("tst_ModelInterrupted", run);
#include "tst_ModelInterrupted.moc"
