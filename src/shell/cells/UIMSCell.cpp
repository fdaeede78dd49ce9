/*
 * Shows a title, rows with a left and a right text, quick views and a dot in one cell of a list.
 * Load() makes a text node per row, sets the height and fills the cell; UpdateData() binds an
 * existing cell to other data. Both end in show(), which neither adds nor removes text nodes and
 * leaves the height alone, so a cell suits data with as many rows as it was loaded with.
 */
#include "cells/UIMSCell.h"

#include "rect/LayoutElement.h"
#include "scaling/Extensions.h"
#include "tree/Graphics.h"
#include "widgets/ButtonHelper.h"

namespace {

const QColor textColor = "#0F1E27";
const QColor labelColor = "#56656F";

void setText(const Node *node, const QString &text, const QColor &color)
{
    Graphics::setText(node, text);
    Graphics::setColor(node, color);
}

} // namespace

UIMSCell *UIMSCell::Load(const Metadata &Data, bool ShowInnerLines)
{
    auto *cell = UIBase::Load<UIMSCell>();
    for (qsizetype row = 0; row < Data.Texts.size(); ++row) {
        Node *texts = Templates::load("_tessaroui/UIMSCell/Texts");
        texts->child("Line")->setActive(ShowInnerLines);
        texts->setParentNode(cell->m_rows);
    }
    // Worked out from the data alone, without the cell. The node and its LayoutElement get the
    // same value, so that a layout reserves what the cell takes.
    const double height = Height(Data);
    cell->node()->setSizeDelta({cell->node()->sizeDelta().x(), height});
    auto *wish = cell->node()->component<LayoutElement>();
    wish->setMinHeight(height);
    wish->setPreferredHeight(height);
    cell->show(Data);
    return cell;
}

double UIMSCell::Height(const Metadata &Data)
{
    constexpr float perInch = 6;
    // The strip of quick views takes room only if there are some. With two rows, the parts before
    // scaling are 41 + 4 + 32 + 80 = 157, or 125 without quick views.
    const int tags = Data.QuickViews.isEmpty() ? 0 : Extensions::ToPixel(32, true, perInch, false);
    return Extensions::ToPixel(41, true, perInch) + Extensions::ToPixel(4, true, perInch) + tags +
           double(Extensions::ToPixel(40 * float(Data.Texts.size()), true, perInch));
}

void UIMSCell::onCreate()
{
    // Connected once per cell. The handler looks up OnClick at the time of the tap, so show() can
    // replace it without connecting again.
    node()->component<ButtonHelper>()->onClick.add([this] {
        // Calls a copy, because show() assigns OnClick and would otherwise replace the function
        // while it runs.
        if (const auto tapped = OnClick) // it may bind the cell anew
            tapped();
    });
}

// The value must hold exactly a shared_ptr<Metadata>, as any_cast throws for any other type, and
// the pointer must not be null.
void UIMSCell::UpdateData(const std::any &Data) { show(*std::any_cast<std::shared_ptr<Metadata>>(Data)); }

void UIMSCell::show(const Metadata &item)
{
    setText(TitleTXT, item.Title, item.TitleColor.value_or(textColor));
    // Stops at the smaller of the two counts, so neither the texts nor the nodes are read past
    // their end.
    for (qsizetype i = 0; i < std::min(item.Texts.size(), m_rows->children().size()); ++i) {
        const Row &row = item.Texts[i];
        const Node *texts = m_rows->children()[i];
        const QColor left = row.Right.isEmpty() ? textColor : labelColor; // alone it is no label
        setText(texts->child("Left"), row.Left, row.LeftColor.value_or(left));
        setText(texts->child("Right"), '\t' + row.Right, row.RightColor.value_or(textColor));
    }
    QuickViewContainerRT->component<QuickViewGrid>()->Show(item.QuickViews);
    OnClick = item.OnClick;
    Dot->setActive(item.DotVisible);
}
