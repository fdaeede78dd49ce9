/*
 * Makes the components of this library known to Templates, so that templates can contain them.
 */
#include "bimkit/BimkitTypes.h"

#include "bimkit/detail/DetailPanelHelper.h"
#include "bimkit/kit/KitUnits.h"
#include "bimkit/kit/ui_fix_text.h"
#include "bimkit/kit/ui_highlight.h"
#include "bimkit/menu/ArrowAnim.h"
#include "bimkit/pages/ui_page_head.h"
#include "bimkit/panel/ui_little_group.h"
#include "bimkit/panel/ui_panel.h"
#include "bimkit/panel/ui_panel_head_arrow.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"

using namespace ui_corvane;

void registerBimkitTypes()
{
    // The types of the ui library are registered here too, so a caller needs just this one call
    // for both.
    registerUiTypes();
    Templates::know<ArrowAnim, DetailPanelHelper, KitUnits, ui_fix_text, ui_highlight, ui_little_group,
                    ui_page_head, ui_panel, ui_panel_head, ui_panel_head_arrow>();
}
