/*
 * Shows two sort bars, each in a strip of its own and filled from a list of keys. An item reports
 * its key together with the flag it is handed.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/bars/UISortByItem.h"
#include "ui/widgets/pages/TessaroUIBox.h"

using TessaroUI::UIBox;

EXHIBIT(UISortBy)
{
    const auto show = [&](const QString &caption, const QStringList &keys) {
        auto *strip = UIBox::Load();
        strip->SetHeight(UIBox::Height73);
        auto *bar = UISortBy::Load();
        strip->AddChild(bar);
        // The last key starts on: 提報時間 in the first bar, 系統類別 in the second. Keys are compared by
        // text, so an earlier key equal to the last would start on too.
        for (const QString &key : keys) {
            UISortByItem::Load(
                {.Text = key, .Parent = bar, .IsOn = key == keys.last(), .OnSelected = [=](bool up) {
                     Exhibit::told("OnSelected", key, up);
                 }});
        }
        page.add(caption, strip);
    };
    show("four keys", {"提報主題", "來源", "提報人員", "提報時間"});
    show("two", {"設備名稱", "系統類別"});
}
