/*
 * Picks a device's safe area by the current orientation and works out its aspect ratio as text.
 */
#include "planned/ui/MultiresolutionDevice.h"

#include "ui/scaling/IOSDevices.h"

#include <numeric>

using Welmar::Multiresolution::Device;

QRectF Device::SafeArea() const
{
    const bool landscape = IOSDevices::Orientation() == OrientationEnum::LandscapeLeft;
    const Area &area = landscape ? safe.landscape_left : safe.portrait;
    return QRectF(area.x, area.y, area.w, area.h);
}

QString Device::ar() const
{
    // Computed once, so later changes to `pp` don't show. 1125 x 2436 has the common factor 3.
    if (m_ar.isEmpty()) {
        const int width = int(pp.x), height = int(pp.y);
        const int common = FindGCF(width, height);
        m_ar = QStringLiteral("%1:%2").arg(width / common).arg(height / common);
    }
    return m_ar;
}

// Returns 1 if a side is 0, so ar() never divides by 0.
int Device::FindGCF(int A, int B) { return A && B ? std::gcd(A, B) : 1; }
