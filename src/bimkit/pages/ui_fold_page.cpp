/*
 * Creates or destroys the picture strip and makes the body end above it.
 */
#include "bimkit/pages/ui_fold_page.h"

#include "bimkit/kit/ui_helper.h"

using namespace ui_corvane;

void ui_fold_page::SetEnableImgView(bool enable)
{
    if (enable == EnableImgView())
        return;
    if (enable) {
        m_imageView = ui_helper::Load<ui_image_view>(ui_id + "_ImageView");
        // Null if the strip's id is already registered; the page then stays without one.
        if (m_imageView)
            m_imageView->node()->setParentNode(node());
    } else {
        m_imageView->DestroyImmediateSelf(true);
    }
    // Needs m_imageView to be null once the strip is destroyed, so that the body reaches down to 0
    // again.
    const double height = m_imageView ? m_imageView->node()->sizeDelta().y() : 0;
    BodyRT()->setOffsetMin({BodyRT()->offsetMin().x(), height});
}
