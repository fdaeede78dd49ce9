/*
 * Runs the practice company as a program of its own. It reads the options, can save a sample
 * photo, lets the company grow as requested and then prints its deployment on standard output.
 * After that, the event loop keeps the company alive while a timer passes its notes on to standard
 * error.
 */
#include "practice/PracticeCompany.h"
#include "practice/sync/SamplePicture.h"

#include <QCommandLineParser>
#include <QFile>
#include <QGuiApplication>
#include <QTimer>

#include <iostream>
#include <unistd.h>

int main(int argc, char *argv[])
{
    // Read first, since a process whose parent ends gets another parent. The timer compares the
    // two.
    const pid_t parent = getppid();
    qputenv("QT_QPA_PLATFORM", "offscreen"); // drawing text needs a platform
    QGuiApplication app(argc, argv);
    QCommandLineParser options;
    options.addHelpOption();
    options.addOption({"port", "Port on loopback. 0 selects a free one.", "N", "0"});
    options.addOption({"rows", "Adds this number of rows to the first community.", "N", "0"});
    options.addOption({"facilities", "Adds this number of facilities there, with existing names.", "N", "0"});
    options.addOption({"communities", "Adds this number of communities with 200 homes each.", "N", "0"});
    options.addOption(
        {"parts", "Repeats the buildings until the 3D model has this number of parts.", "N", "0"});
    options.addOption({"with-parent", "Ends when the process that started it ends, even if that crashes."});
    options.addOption({"photo", "Saves a sample photo to this file.", "FILE"});
    options.process(app);

    bool isNumber = false;
    // toUShort() also rejects numbers out of range, such as 70000 or -1.
    int port = options.value("port").toUShort(&isNumber);
    if (!isNumber) {
        std::cerr << "practice-company: --port takes a number from 0 to 65535\n";
        return 2;
    }
    if (options.isSet("photo")) {
        const QByteArray photo = SamplePicture::draw("Pump", 5);
        QFile file(options.value("photo"));
        if (!file.open(QFile::WriteOnly) || file.write(photo) != photo.size()) {
            std::cerr << "practice-company: " << qPrintable(file.errorString()) << '\n';
            return 1;
        }
    }
    try {
        PracticeCompany company(port);
        company.grow(options.value("rows").toInt());
        company.growFacilities(options.value("facilities").toInt());
        company.growCommunities(options.value("communities").toInt(), 200);
        company.changeBuildings([&](Buildings &buildings) {
            if (const int parts = options.value("parts").toInt())
                buildings.repeat(parts);
        });
        // std::endl flushes, so a program that reads this through a pipe gets it at once.
        std::cout << company.deployment().constData() << std::endl;
        QTimer timer;
        // `told` lives in the lambda between calls and counts the notes already printed. With 3
        // told and 5 present, mid() leaves the last 2.
        timer.callOnTimeout([&, told = 0]() mutable {
            if (options.isSet("with-parent") && getppid() != parent)
                QCoreApplication::quit();
            for (const QString &note : company.notes().mid(told)) {
                std::cerr << "practice-company: " << qPrintable(note) << '\n';
                ++told;
            }
        });
        // The end of the parent is therefore noticed about a second later at most, once the event
        // loop runs.
        timer.start(1000);
        return app.exec();
    } catch (const std::exception &error) {
        std::cerr << "practice-company: " << error.what() << '\n';
        return 1;
    }
}
