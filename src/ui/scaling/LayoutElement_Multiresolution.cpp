/*
 * Keeps layout sizes in points and passes them to the setters of LayoutElement in pixels. This
 * happens on creation, after each Set() and whenever Redraw() is called.
 */
#include "ui/scaling/LayoutElement_Multiresolution.h"

#include "ui/scaling/Extensions.h"
#include "ui/scaling/Selected.h"

void LayoutElement_Multiresolution::Set(const Values &values)
{
    // Only the number is replaced. The flag stays as it is, so a value whose flag is false is
    // stored but has no effect yet.
    m_MinWidthFIX = values.MinWidth.value_or(m_MinWidthFIX);
    m_MinHeightFIX = values.MinHeight.value_or(m_MinHeightFIX);
    m_PreferredWidthFIX = values.PreferredWidth.value_or(m_PreferredWidthFIX);
    m_PreferredHeightFIX = values.PreferredHeight.value_or(m_PreferredHeightFIX);
    m_FlexibleWidthFIX = values.FlexibleWidth.value_or(m_FlexibleWidthFIX);
    m_FlexibleHeightFIX = values.FlexibleHeight.value_or(m_FlexibleHeightFIX);
    Redraw();
}

float LayoutElement_Multiresolution::Get(GetEnum value) const
{
    return selected(value, {m_MinWidthFIX, m_MinHeightFIX, m_PreferredWidthFIX, m_PreferredHeightFIX,
                            m_FlexibleWidthFIX, m_FlexibleHeightFIX});
}

void LayoutElement_Multiresolution::Redraw()
{
    if (!enabled())
        return;
    const auto pixels = [this](float points) {
        // Takes the overload for floats, so fractions of a pixel are kept instead of being rounded
        // down.
        return double(Extensions::ToPixel(points, FixScale, PercentPerInch, Global_FixScale));
    };
    // A false flag skips the setter and doesn't reset anything: a width applied earlier remains
    // after its flag is cleared.
    if (_m_MinWidthFIX)
        setMinWidth(pixels(m_MinWidthFIX));
    if (_m_MinHeightFIX)
        setMinHeight(pixels(m_MinHeightFIX));
    if (_m_PreferredWidthFIX)
        setPreferredWidth(pixels(m_PreferredWidthFIX));
    if (_m_PreferredHeightFIX)
        setPreferredHeight(pixels(m_PreferredHeightFIX));
    // Flexible values are converted like the sizes, so 1 becomes the number of pixels in one
    // point.
    if (_m_FlexibleWidthFIX)
        setFlexibleWidth(pixels(m_FlexibleWidthFIX));
    if (_m_FlexibleHeightFIX)
        setFlexibleHeight(pixels(m_FlexibleHeightFIX));
}

void LayoutElement_Multiresolution::onCreate()
{
    LayoutElement::onCreate();
    Redraw();
}
