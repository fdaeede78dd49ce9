#include "platform/device/Screen.h"

#include <QRegularExpression>

namespace {

constexpr double referenceDpi = 458;
constexpr double referencePoint = 3;
constexpr double statusLine = 28; // points: the height of the device's status bar, in portrait

QSize portrait(1125, 2436);
double density = referenceDpi;
bool isReal = false;
bool wantsLandscape = false;

// True for phones whose screen is wider than high even without turning them. They always use the landscape
// layout, as they have no room for bars above each other.
bool isLow()
{
    constexpr double least = 500; // points
    return portrait.width() > portrait.height() && portrait.height() < least * Screen::point();
}

} // namespace

bool Screen::describe(const QString &text)
{
    static const QRegularExpression form("^(\\d{2,5})x(\\d{2,5})@(\\d{1,4})$");
    const auto match = form.match(text);
    if (!match.hasMatch())
        return false;
    portrait = {match.captured(1).toInt(), match.captured(2).toInt()};
    density = match.captured(3).toInt();
    isReal = false;
    onChange().raise();
    return true;
}

bool Screen::isPlasmaMobile() { return qEnvironmentVariable("PLASMA_PLATFORM").split(':').contains("phone"); }

bool Screen::isHandheld()
{
    return qEnvironmentVariable("XDG_CURRENT_DESKTOP").split(':').contains("Phosh") || isPlasmaMobile();
}

void Screen::fill(QSize room, double point)
{
    const double dpi = point * referenceDpi / referencePoint;
    if (isReal && portrait == room && density == dpi)
        return;
    portrait = room;
    density = dpi;
    isReal = true;
    onChange().raise();
}

bool Screen::isTurned() { return isReal && size() != portrait; }

// A screen that is wider than high by default isn't rotated.
QSize Screen::size()
{
    return wantsLandscape && portrait.height() > portrait.width() ? portrait.transposed() : portrait;
}

double Screen::dpi() { return density > 0 ? density : referenceDpi; }

double Screen::point() { return referencePoint * dpi() / referenceDpi; }

// A real device keeps its status bar outside the window.
QRectF Screen::safeArea()
{
    const QSizeF whole = size();
    const double covered = landscape() || isReal ? 0 : std::round(statusLine * point());
    return {0, 0, whole.width(), whole.height() - covered};
}

bool Screen::landscape() { return wantsLandscape || isLow(); }

void Screen::setLandscape(bool wanted)
{
    const bool before = landscape();
    wantsLandscape = wanted;
    if (landscape() != before)
        onChange().raise();
}

Event<> &Screen::onChange()
{
    static Event<> event;
    return event;
}
