/*
 * Builds and fills a cell with a title, a dot, tags and rows of texts. Load() chooses the
 * template, adds the missing rows, sets the size from Height() and fills the cell through show().
 * UpdateData() calls show() alone, so a reused cell gets new contents but neither more rows nor
 * another height.
 */
#include "shell/lists/UIMSCell.h"

#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/scaling/Extensions.h"

namespace {

constexpr float perInch = 6; // growth of a cell on larger screens, in percent per inch

void setText(const Node *node, const QString &text, const QColor &color)
{
    Graphics::setText(node, text);
    Graphics::setColor(node, color);
}

} // namespace

UIMSCell *UIMSCell::Load(const Metadata &Data, bool ShowInnerLines)
{
    const auto hasValue = [](const Row &row) { return !row.Right.isEmpty(); };
    // One row with a right text or one tag makes it an ordinary cell. The test for empty Texts is
    // needed because none_of is true for an empty list.
    const bool isMessage =
        Data.QuickViews.isEmpty() && !Data.Texts.isEmpty() && std::ranges::none_of(Data.Texts, hasValue);
    auto *cell = UIBase::Load<UIMSCell>(isMessage ? "Message" : "");
    // Rows that the template already has are counted: with one present and three texts, two are
    // added.
    while (cell->m_rows->children().size() < Data.Texts.size()) {
        Node *texts = Templates::load("_tessaroui/UIMSCell/Texts");
        texts->child("Line")->setActive(ShowInnerLines);
        texts->setParentNode(cell->m_rows);
    }
    const double height = Height(Data);
    cell->node()->setSizeDelta({cell->node()->sizeDelta().x(), height});
    auto *wish = cell->node()->component<LayoutElement>();
    wish->setMinHeight(height);
    wish->setPreferredHeight(height);
    if (cell->QuickViewContainerRT) { // uses the height that the texts need and leaves the rest to the rows
        // 22 and 10 add up to the 32 that Height() reserves for tags, so change them together.
        const double tags =
            Extensions::ToPixel(22.0, true, perInch) + Extensions::ToPixel(10.0, true, perInch, false);
        cell->QuickViewContainerRT->component<LayoutElement>()->setMinHeight(tags);
    }
    cell->show(Data);
    return cell;
}

double UIMSCell::Height(const Metadata &Data)
{
    // Two rows without tags take 41 + 4 + 80 = 125 before scaling, with tags 157.
    const int tags = Data.QuickViews.isEmpty() ? 0 : Extensions::ToPixel(32, true, perInch, false);
    return Extensions::ToPixel(41, true, perInch) + Extensions::ToPixel(4, true, perInch) + tags +
           double(Extensions::ToPixel(40 * float(Data.Texts.size()), true, perInch));
}

void UIMSCell::onCreate()
{
    // The handler is added once and looks up OnClick at the time of the tap, so reusing the cell
    // doesn't pile up handlers.
    node()->component<ButtonHelper>()->onClick.add([this] {
        if (const auto tapped = OnClick) // a copy, since the callback may update this cell
            tapped();
    });
}

void UIMSCell::UpdateData(const std::any &Data) { show(*std::any_cast<std::shared_ptr<Metadata>>(Data)); }

void UIMSCell::show(const Metadata &item)
{
    const QColor textColor = ColorRainbow::Color(ColorToolEnum::PrimaryTextColor);
    const QColor labelColor = ColorRainbow::Color(ColorToolEnum::SecondaryTextColor);
    // The default colour is set again if the item has none, or a reused cell would keep that of
    // its former item.
    setText(TitleTXT, item.Title, item.TitleColor.value_or(textColor));
    for (qsizetype i = 0; i < m_rows->children().size(); ++i) {
        Node *texts = m_rows->children()[i];
        // A cell with three rows hides the third for an item with two texts, and shows just the
        // first three of four.
        texts->setActive(i < item.Texts.size());
        if (!texts->active())
            continue;
        const Row &row = item.Texts[i];
        const Node *right = texts->child("Right");
        // Without a "Right" node the left text isn't a label, so it gets the primary colour.
        setText(texts->child("Left"), row.Left, row.LeftColor.value_or(right ? labelColor : textColor));
        if (right)
            setText(right, '\t' + row.Right, row.RightColor.value_or(textColor));
    }
    if (QuickViewContainerRT)
        QuickViewContainerRT->component<QuickViewGrid>()->Show(item.QuickViews);
    // Replaced even by an empty function, so that a tap can't run the action of the former item.
    OnClick = item.OnClick;
    Dot->setActive(item.DotVisible);
}
