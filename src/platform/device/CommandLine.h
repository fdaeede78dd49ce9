#pragma once

#include <QCommandLineParser>
#include <QCoreApplication>

// Reads the options of a program before it creates its application object, so that --help works without a
// display. Help and errors contain the program's name, which Qt only knows while there is such an object.
inline void readOptions(QCommandLineParser &options, int argc, char **argv)
{
    const QStringList arguments(argv, argv + argc);
    const bool isValid = options.parse(arguments);
    std::optional<QCoreApplication> named;
    if (!isValid || options.isSet("help") || options.isSet("help-all"))
        named.emplace(argc, argv);
    options.process(arguments);
}
