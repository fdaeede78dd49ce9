/*
 * Shows the titles of a frame in a dark bar, with buttons that change them. The buttons all act on
 * the one box, so a tap starts from whatever the taps before it have left there.
 */
#include "planned/ui/frame/UIStatusBox.h"

#include "gallery/frame/Exhibit.h"
#include "platform/rect/LayoutGroup.h"
#include "ui/scaling/Extensions.h"
#include "ui/viewerkit/UIItemBase.h"

EXHIBIT(UIStatusBox)
{
    Node *bar = page.darkGround("the titles of a frame", 48);
    // A layout group would place the box itself and override the rectangle set below.
    bar->component<LayoutGroup>()->remove();
    auto *titles = Node::create("Titles")->add<UIStatusBox>();
    const double margin = Extensions::ToPixel(16.0);
    // Stretched over the whole bar, less twice the margin in width; with the pivot in the middle
    // this leaves one margin at each side.
    titles->node()->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {-2 * margin, 0});
    titles->node()->setClip(true);
    titles->node()->setParentNode(bar);
    titles->LoadStatusWithoutAnim("設備清單", "修繕");

    page.caption("");
    const auto add = [&](const QString &text, const std::function<void()> &click) {
        page.add(UIItemBase::Load_Button({.Text = text, .OnClick = click})->node());
    };
    add("one page forward", [titles] { titles->LoadStatusNewPage("揚水泵浦 3021"); });
    // The three calls follow one another within a single tap, so the way back is asked for without
    // waiting for the steps forward.
    add("two forward, one back", [titles] {
        titles->LoadStatusNewPage("揚水泵浦 3021");
        titles->LoadStatusNewPage("保養紀錄");
        titles->LoadBack("設備清單");
    });
    add("back to 修繕", [titles] { titles->LoadBack({}); });
    add("the same at once", [titles] { titles->LoadBack_WithoutAnim({}); });
    add("both anew", [titles] { titles->LoadStatusWithoutAnim("設備清單", "修繕"); });
    add("longer ones", [titles] { titles->LoadStatusWithoutAnim("Preventive care", "Equipment list"); });
    add("much longer", [titles] {
        titles->LoadStatusWithoutAnim("地下二層消防泵浦室自動撒水設備", "大安消防設備股份有限公司查驗紀錄");
    });
}
