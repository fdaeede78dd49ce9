#include "PhoneScreen.h"
#include "RunningApp.h"
#include "practice/PracticeCompany.h"

#include <QJsonArray>
#include <QtTest>

// The app in the session of a phone or tablet, whose compositor and keyboard run on a virtual display.
class tst_RealScreen : public QObject {
    Q_OBJECT

    PhoneScreen m_screen;
    PracticeCompany m_company;

    static bool set(const QString &option, const QString &value)
    {
        return QProcess::execute("wlr-randr", {"--output", "X11-1", option, value}) == 0;
    }
    static bool hasSize(RunningApp &app, int width, int height)
    {
        const QJsonArray whole{0, 0, width, height};
        return QTest::qWaitFor([&] { return app.node("Login")["rect"].toArray() == whole; },
                               RunningApp::patience);
    }

private slots:
    void fillsTheScreen_data()
    {
        QTest::addColumn<QSize>("screen");
        QTest::newRow("phone") << QSize(720, 1440);
        QTest::newRow("tablet") << QSize(1600, 2560);
    }
    void fillsTheScreen()
    {
        QFETCH(QSize, screen);
        const int width = screen.width(), height = screen.height();
        m_screen.open(screen);
        RunningApp app;
        app.start(m_company.deployment(), {});
        QVERIFY(hasSize(app, width, height));
        // The bar above the keyboard is 44 points high.
        const auto barIs = [&](double above, double pixels) {
            const QJsonArray rect{0, height - above - pixels, width, pixels};
            return QTest::qWaitFor([&] { return app.node("KeyboardBar/Box")["rect"].toArray() == rect; },
                                   RunningApp::patience);
        };
        QVERIFY(barIs(0, 88));

        // Phones make the window lower while their keyboard is open.
        QProcess keyboard;
        PhoneScreen::start(keyboard, "wvkbd-mobintl", {"-H", "240", "-L", "240"});
        QVERIFY(barIs(480, 88));
        QVERIFY(hasSize(app, width, height));
        PhoneScreen::end(keyboard);
        QVERIFY(barIs(0, 88));

        // When the phone's desktop restarts, its bars appear after the app.
        QProcess bars;
        PhoneScreen::start(bars, "wvkbd-mobintl", {"-H", "32", "-L", "32"});
        QVERIFY(hasSize(app, width, height - 64));
        QCOMPARE(app.node("KeyboardBar")["alpha"], 0);
        PhoneScreen::end(bars);
        QVERIFY(hasSize(app, width, height));

        QVERIFY(set("--transform", "90"));
        QVERIFY(hasSize(app, height, width));
        QVERIFY(set("--transform", "normal"));
        QVERIFY(hasSize(app, width, height));

        // The user chooses larger letters and buttons. Qt keeps the number of pixels per point until a
        // restart.
        const auto part = [&] {
            return app.node("KeyboardBar/Box")["rect"][3].toDouble() /
                   app.node("Login")["rect"][3].toDouble();
        };
        QVERIFY(set("--scale", "3"));
        QVERIFY(QTest::qWaitFor([&] { return std::abs(part() * height - 132) < 1; }, RunningApp::patience));
        QVERIFY(app.quit());
    }

    // A compositor tells such a scale after it has shown the window.
    void theKeyboardKeepsTheSizeOfAScreenWithAnOddScale()
    {
        m_screen.open({720, 1440}, 1.75);
        RunningApp app;
        app.start(m_company.deployment(), {});
        const auto top = [&] { return app.node("KeyboardBar/Box")["rect"][1].toDouble(); };
        const double before = top();
        const QJsonValue whole = app.node("Login")["rect"];
        QProcess keyboard;
        PhoneScreen::start(keyboard, "wvkbd-mobintl", {"-H", "240", "-L", "240"});
        QVERIFY(QTest::qWaitFor([&] { return top() < before - 240; }, RunningApp::patience));
        QCOMPARE(app.node("Login")["rect"], whole);
        PhoneScreen::end(keyboard);
        QVERIFY(app.quit());
    }

    // Otherwise Phosh shows its overview in front of the app.
    void theWindowStaysIfTheIconIsTappedTwice()
    {
        m_screen.open({720, 1440});
        RunningApp app;
        app.start(m_company.deployment(), {});
        app.quit();
        const QStringList twice{"-c", R"("$0" "$@" & "$0" "$@" & wait)", app.program()};
        app.set("WAYLAND_DEBUG", "1");
        app.launch("sh", twice + app.options());
        QVERIFY(app.isIn("Login"));
        QVERIFY(app.quit());
        QCOMPARE(app.output().count("get_toplevel"), 1); // created windows
    }
};

QTEST_MAIN(tst_RealScreen)
#include "tst_RealScreen.moc"
