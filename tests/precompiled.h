// Headers for nearly all tests, and the registration of tests. The tests of a room are one program;
// "build/tests/ui tst_Fields" runs one of them.
#pragma once

#include "../cmake/precompiled.h"

#include <QtTest>

struct TestProgram {
    using Main = int (*)(int argc, char **argv);
    TestProgram(const char *name, Main main);
};

// Returns the exit code of a test, for which qRun() has returned the number of failures.
int exitCode(int failures);

template<class Test, class Application> int runTest(int argc, char **argv)
{
    int code = 0;
    {
        // Threads may still save files and log. The end of the application waits for them, which must happen
        // before qCleanup() deletes the loggers.
        const Application app(argc, argv);
        Test test;
        QTest::qInit(&test, argc, argv);
        code = exitCode(QTest::qRun());
    }
    QTest::qCleanup();
    return code;
}

#undef QTEST_MAIN
#undef QTEST_GUILESS_MAIN
#define QTEST_MAIN(Test) static const TestProgram Test##Program(#Test, runTest<Test, QGuiApplication>);
#define QTEST_GUILESS_MAIN(Test)                                                                             \
    static const TestProgram Test##Program(#Test, runTest<Test, QCoreApplication>);
