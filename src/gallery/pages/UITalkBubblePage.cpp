/*
 * Shows two message bubbles: one with five tags and no callback for deletion, one with that
 * callback and a very short text. Both titles set the time in grey with a colour tag.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UITalkBubble.h"

EXHIBIT(UITalkBubble)
{
    page.add(
        "of somebody else, with Tags",
        UITalkBubble::Load({.Title = "管理中心 <color=#a3a3a3>2025-06-12 14:02</color>",
                            .Content = "已請大新水電到場查看，請保全協助開啟機房。",
                            .Tags = {"工務組 早班", "保全", "住戶 (小姐)", "大新水電 陳志明", "管理中心"}}));
    page.add("own", UITalkBubble::Load({.Title = "工務組 早班 <color=#a3a3a3>2025-06-12 14:26</color>",
                                        .Content = "收到。",
                                        .OnClick_DelBTN = [] { Exhibit::told("OnClick_DelBTN"); }}));
}
