/*
 * Hands the list 100,000 rows of metadata in one go, far more than fit on a screen.
 */
#include "gallery/frame/Exhibit.h"
#include "shell/lists/UIPageLoopEmail.h"

EXHIBIT(UIPageLoop)
{
    UIPageLoopEmail::Items rows;
    for (int i = 1; i <= 100000; ++i) {
        const QString name = QString::number(i);
        // The number is captured by value, so a tap on row 500 reports 500 long after the loop has
        // ended.
        rows << std::make_shared<UISelector3::Metadata>(UISelector3::Metadata{
            .Text0 = name, .Text1 = name + "@example.com", .OnClick_Self = [i](UISelector3 *) {
                Exhibit::told("OnClick_Self", i);
            }});
    }
    auto *list = UIPageLoopEmail::Load();
    list->node()->setParentNode(page.page()->node());
    list->SetMetaDatas(rows);
}
