/*
 * Shows steps of a process: done with a second line, done without one, and not yet done.
 */
#include "planned/ui/UIProcessCheck.h"

#include "gallery/frame/Exhibit.h"

EXHIBIT(UIProcessCheck)
{
    page.add("done, two lines", UIProcessCheck::Load("廠商估價", "大新水電 2024/09/10 14:20"));
    page.add("done", UIProcessCheck::Load("修繕工作確認"));
    page.add("not yet", UIProcessCheck::Load("施工驗收，由社區主任與廠商代表共同到場確認後簽名", {}, false));
}
