/*
 * Reads and writes the spacing and padding of the VerticalLayoutGroup on ViewPortTransform,
 * without keeping a copy here.
 */
#include "bimkit/pages/ui_page_group_action.h"

#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Node.h"

using namespace ui_corvane;

// The callers below dereference the result directly, so ViewPortTransform must carry this
// component before they run.
VerticalLayoutGroup *ui_page_group_action::VLG() const
{
    return ViewPortTransform->component<VerticalLayoutGroup>();
}
float ui_page_group_action::Spacing() const { return float(VLG()->spacing()); }
void ui_page_group_action::SetSpacing(float spacing) { VLG()->setSpacing(double(spacing)); }

void ui_page_group_action::SetPadding(int Left, int Right, int Top, int Bottom)
{
    VLG()->setPaddingLeft(Left);
    VLG()->setPaddingRight(Right);
    VLG()->setPaddingTop(Top);
    VLG()->setPaddingBottom(Bottom);
}
