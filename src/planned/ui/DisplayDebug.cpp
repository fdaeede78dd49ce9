/*
 * Shows the screen's measurements as text and keeps them current. onCreate writes the text once
 * and again at each change of orientation, and onStart keeps the node alive across scenes.
 */
#include "planned/ui/DisplayDebug.h"

#include "platform/device/Keyboard.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "ui/scaling/IOSDevices.h"

#include <QDebug>

// Rounds to one decimal place.
static QString inches(float value) { return QString::number(std::round(value * 10) / 10) + '"'; }

QString DisplayDebug::Facts()
{
    // Formatted once, because both text blocks below use the same strings.
    const QString width = QString::number(IOSDevices::WidthPX());
    const QString height = QString::number(IOSDevices::HeightPX());
    const QString inchesWide = inches(IOSDevices::WidthInch());
    const QString inchesHigh = inches(IOSDevices::HeightInch());
    const QString diagonal = inches(IOSDevices::DiagonalInch());

    const auto device = QStringLiteral("platform:%1\n%2 x %3 PPI:%4\nWIDTH:%5 HEIGHT:%6 AR:%7\n")
                            .arg(QSysInfo::productType(), width, height, QString::number(IOSDevices::PPI()),
                                 inchesWide, inchesHigh, diagonal);
    const auto service =
        QStringLiteral("IOSDevices:\n"
                       "   Orientation:%1:\n"
                       "   WidthPX:%2, HeightPX:%3\n"
                       "   WidthInch:%4, HeightInch:%5\n"
                       "   DiagonalInch:%6")
            .arg(NameOf(IOSDevices::Orientation()), width, height, inchesWide, inchesHigh, diagonal);
    return device + device + service;
}

void DisplayDebug::onCreate()
{
    // Shared by the listener and the first display, so both show the same facts.
    const auto write = [this] { Graphics::setText(node(), Facts()); };
    listen(IOSDevices::OnOrientationChanged, write);
    // Only logs the Return key. The keypad's Enter has a different code in Qt and is ignored.
    listen(Keyboard::onKeyDown(), [](int key) {
        if (key == Qt::Key_Return)
            qInfo("Return");
    });
    // Without this call the node would show no facts until the first rotation.
    write();
}

void DisplayDebug::onStart() { Scenes::keepAlive(node()); }
