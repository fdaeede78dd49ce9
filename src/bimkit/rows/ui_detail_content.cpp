/*
 * Shows a row with a left and a right text that a click can unfold into a block with the full
 * right text. m_full holds the state: null means closed. onPointerClick chooses between Check,
 * which loads the block and adds a column layout, and DropFullContent, which takes both away. Both
 * end in showOpen, and makeRoom keeps the block below the left text.
 */
#include "bimkit/rows/ui_detail_content.h"

#include "bimkit/kit/KitUnits.h"
#include "bimkit/kit/ui_helper.h"
#include "bimkit/kit/ui_insert_point.h"
#include "platform/graphics/TextSize.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

static constexpr int linesWhenClosed = 2;

void ui_detail_content::onCreate()
{
    for (Label *text : {LeftTxt, RightTxt}) {
        text->setTopPadding(18);
        text->setBottomPadding(17);
        text->setLeftPadding(text == LeftTxt ? 25 : 8);
        text->setRightPadding(text == LeftTxt ? 8 : 25);
    }
    Graphics::setFontSize(node(), KitUnits::fontSize(15));
}

void ui_detail_content::RemoveAllListeners()
{
    OnValueChanged_Left.clear();
    OnValueChanged_Right.clear();
}

void ui_detail_content::_SwitchLanguage()
{
    ui_nest::_SwitchLanguage();
    // A side whose word is none keeps its present text when the language changes.
    if (m_leftWord != Words::none)
        SetLeftContent(m_leftWord);
    if (m_rightWord != Words::none)
        SetRightContent(m_rightWord);
}

QString ui_detail_content::LeftContent() const { return LeftTxt->text(); }
QString ui_detail_content::RightContent() const { return RightTxt->text(); }
void ui_detail_content::SetColorLine(const QColor &color) { LineIMG->setProperty("color", color); }

void ui_detail_content::SetLeftContent(const Caption &caption)
{
    m_leftWord = caption.word;
    LeftTxt->setText(caption.inLanguage());
    // A new left text can have another height, which moves the start of an open block.
    makeRoom();
}

void ui_detail_content::SetRightContent(const Caption &caption)
{
    m_rightWord = caption.word;
    RightTxt->setText(caption.inLanguage());
    // An open block was given the text when it was loaded, so it has to be told of the change.
    if (m_full)
        m_full->SetText(RightContent());
}

void ui_detail_content::onPointerClick(const PointerEvent &)
{
    const bool open = !m_full;
    // A closed row opens only if it may and at least one text is cut off. An open row can be
    // closed regardless of both.
    if (open && !(m_canOpen && (LeftTxt->truncated() || RightTxt->truncated())))
        return;
    if (open)
        Check();
    else
        DropFullContent();
    OnValueChanged_Left.raise(open);
    OnValueChanged_Right.raise(open);
}

void ui_detail_content::Check()
{
    // A second call on an open row loads nothing and returns, as does a failed load, before the
    // layout is added.
    auto *full = m_full ? nullptr : ui_helper::Load<ui_detail_full_content>(ui_id + "_full-content");
    if (!full)
        return;
    full->SetAttribute({ui_detail_full_content::Attribute::ColorText(m_colorOn),
                        ui_detail_full_content::Attribute::text(RightContent())});
    auto *column = node()->add<VerticalLayoutGroup>();
    column->setControlWidth(true);
    column->setControlHeight(true);
    column->setExpandWidth(true);
    ui_insert_point::Insert(full, node());
    // Must be set before showOpen, because makeRoom does nothing while m_full is null.
    m_full = full;
    showOpen(true);
}

void ui_detail_content::DropFullContent()
{
    if (!m_full)
        return;
    m_full->DestroyImmediateSelf(true);
    node()->component<VerticalLayoutGroup>()->remove();
    showOpen(false);
}

// An open row shows the full name, and the full value in a block below.
void ui_detail_content::showOpen(bool open)
{
    // The line limit changes before makeRoom measures the left text; INT_MAX in effect lifts it.
    LeftTxt->setMaximumLineCount(open ? INT_MAX : linesWhenClosed);
    RightTxt->setVisible(!open);
    makeRoom();
}

void ui_detail_content::makeRoom()
{
    // The top padding equals the left text's height, cut to whole units: 53.7 becomes 53.
    if (m_full)
        node()->component<VerticalLayoutGroup>()->setPaddingTop(int(TextSize::height(LeftTxt)));
}
