/*
 * Puts a text with the screen's size, density, orientation, sleep timeout and safe area on its
 * node. Facts() gathers the values anew at each call, but onStart writes them just once, so later
 * changes don't show.
 */
#include "planned/ui/DeviceInfo.h"

#include "platform/device/AwakeScreen.h"
#include "platform/device/Screen.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/IOSDevices.h"

// For "Screen.", 3 x 4 and "(inch)" the result is "Screen.width(inch):3, Screen.height(inch):4".
static QString sides(const QString &of, QSizeF size, const QString &unit = {})
{
    return QStringLiteral("%1width%2:%3, %1height%2:%4")
        .arg(of, unit, QString::number(size.width()), QString::number(size.height()));
}

static QString textOf(QPointF point) { return QStringLiteral("(%1, %2)").arg(point.x()).arg(point.y()); }

QString DeviceInfo::Facts()
{
    // 900 x 1200 at 300 dpi gives 3 x 4 inches, and a diagonal of 5 below.
    const QSizeF size = Screen::size(), inches = size / Screen::dpi();
    // For a QRectF, bottomRight() is exactly x + width and y + height, without the offset of one
    // that QRect has.
    const QRectF safe = Screen::safeArea();
    const QStringList lines{
        "DeviceIfo:",
        "Screen.dpi:" + QString::number(Screen::dpi()),
        sides("Screen.", size),
        sides("Screen.", inches, "(inch)") +
            ", Screen.size(inch):" + QString::number(std::hypot(inches.width(), inches.height())),
        "Resolutions supported by the monitor(1)", // phones have only one resolution
        "\t" + sides({}, size),
        sides("currentResolution.", size),
        QStringLiteral("Screen.orientation:") + NameOf(IOSDevices::Orientation()),
        "Screen.sleepTimeout:" + QString::number(AwakeScreen::timeout()),
        "safeArea.min:" + textOf(safe.topLeft()) + ", safeArea.max:" + textOf(safe.bottomRight()),
    };
    return lines.join('\n');
}

void DeviceInfo::onStart() { Graphics::setText(node(), Facts()); }
