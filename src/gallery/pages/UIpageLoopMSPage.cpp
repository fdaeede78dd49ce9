/*
 * Builds 1000 groups, numbered from 1, and hands them to the list in a single call. A tap on a
 * group reports its number.
 */
#include "gallery/frame/Exhibit.h"
#include "shell/lists/UIpageLoopMS.h"

EXHIBIT(UIpageLoopMS)
{
    UIpageLoopMaintenance::Items groups;
    // The remainder decides about the dot: groups 1, 4, 7 and so on have it, up to 1000, while 2
    // and 3 do not.
    for (int i = 1; i <= 1000; ++i) {
        const QString number = QString::number(i);
        groups << std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
            .Title = "消防設備 " + number,
            .Texts = {{"設備數量", number}, {"養護廠商", "晴川機電"}, {"養護週期", "每月"}},
            .QuickViews = {{"待養護:3", "#FF8000"}, {"異常", "#BEBCBC"}, {"正常:12", "#5CB85C"}},
            .OnClick = [i] { Exhibit::told("OnClick", i); },
            .DotVisible = i % 3 == 1});
    }
    auto *list = UIpageLoopMaintenance::Load();
    list->node()->setParentNode(page.page()->node());
    list->SetMetaDatas(groups);
}
