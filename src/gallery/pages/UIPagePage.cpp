/*
 * Fills a page with six sections of four rows each, more than its ground of 500 is meant to hold,
 * so that it scrolls.
 */
#include "gallery/frame/Exhibit.h"
#include "platform/rect/LayoutGroup.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/rows/UITextTextXL.h"

using TessaroUI::UIPage;

EXHIBIT(UIPage)
{
    Node *ground = page.ground("scrolls", 500);
    // Without its layout group the ground no longer arranges its children, which leaves the page
    // to its own size and position.
    ground->component<LayoutGroup>()->remove();
    auto *content = UIPage::Load();
    for (int section = 1; section <= 6; ++section) {
        content->AddChild(UILabel::Load({.Text = QString("第 %1 區").arg(section)}));
        content->AddChild(UILine::Load({.FullSize = true}));
        for (int row = 1; row <= 4; ++row) {
            // Thin lines go between rows, so four rows get three of them. Full-size lines enclose
            // the section.
            if (row > 1)
                content->AddChild(UILine::Load());
            content->AddChild(UITextTextXL::Load({.Left = QString("欄位 %1").arg(row), .Right = "揚水泵浦"}));
        }
        content->AddChild(UILine::Load({.FullSize = true}));
    }
    // There is nothing to load, so the spinner is stopped as soon as it reports.
    content->INITSpinner([content] {
        Exhibit::told("OnLoading");
        content->StopSpinner();
    });
    content->node()->setParentNode(ground);
}
