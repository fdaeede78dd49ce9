// Headers for nearly all tests, and the registration of tests. The tests of a room are one program;
// "build/tests/ui tst_Fields" runs one of them.
#pragma once

#include "../cmake/precompiled.h"

#include <QtTest>

struct TestProgram {
    using Main = int (*)(int argc, char **argv);
    TestProgram(const char *name, Main main);
};

template<class Test, class Application> int runTest(int argc, char **argv)
{
    Application app(argc, argv);
    Test test;
    return QTest::qExec(&test, argc, argv);
}

#undef QTEST_MAIN
#undef QTEST_GUILESS_MAIN
#define QTEST_MAIN(Test) static const TestProgram Test##Program(#Test, runTest<Test, QGuiApplication>);
#define QTEST_GUILESS_MAIN(Test)                                                                             \
    static const TestProgram Test##Program(#Test, runTest<Test, QCoreApplication>);
