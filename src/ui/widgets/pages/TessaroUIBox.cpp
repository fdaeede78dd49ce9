/*
 * Gives a strip its height and the width of its cells. SetHeight keeps the height for the
 * reference phone, and FixSize turns it into pixels for this screen, which happens again when the
 * orientation changes.
 */
#include "ui/widgets/pages/TessaroUIBox.h"

#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Setting.h"

using TessaroUI::UIBox;

UIBox *UIBox::Load(const QString &HierarchyName)
{
    auto *box = UIBase::Load<UIBox>();
    if (!HierarchyName.isEmpty())
        box->node()->setObjectName(HierarchyName);
    return box;
}

void UIBox::SetHeight(float height)
{
    m_height = height;
    FixSize();
}

float UIBox::PageWidth()
{
    const bool landscape = IOSDevices::Orientation() == OrientationEnum::LandscapeLeft;
    return IOSDevices::WidthPX() - (landscape ? Extensions::ToPixel(66.67f, false, {}, false) : 0);
}

void UIBox::FixSize()
{
    const float height = Extensions::ToPixel(m_height / Setting::SCALE_FACTOR, true, 3, false);
    node()->setSizeDelta({node()->sizeDelta().x(), double(height)});
    GLG()->setCellSize(QSizeF(double(PageWidth()), double(height)));
    // The padding is a multiple of the cell width, so it has to be set again for the new width.
    showIndex();
}
