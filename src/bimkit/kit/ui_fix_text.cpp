/*
 * Writes a caption, colour, font size and cut-off rule to its node's label. The caption and the
 * unscaled size are also kept as fields, so that SwitchLanguage and Redraw can work out the shown
 * values again.
 */
#include "bimkit/kit/ui_fix_text.h"

#include "bimkit/kit/KitUnits.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

using namespace ui_corvane;

QString ui_fix_text::text() const { return Graphics::text(node()); }

void ui_fix_text::SetText(const Caption &caption)
{
    m_caption = caption;
    Graphics::setText(node(), caption.inLanguage());
}

void ui_fix_text::SetText(const Caption &caption, std::optional<FOCUS> focus)
{
    if (focus)
        SetFocus(*focus);
    SetText(caption);
}

void ui_fix_text::SwitchLanguage()
{
    // A caption without a word has nothing to translate and stays as it is.
    if (m_caption.word != Words::none)
        SetText(m_caption);
}

void ui_fix_text::SetFocus(FOCUS focus)
{
    m_focus = focus;
    // Width, Height and Both cut alike, at the right end.
    Graphics::label(node())->setElideMode(focus == FOCUS::none ? QQuickText::ElideNone
                                                               : QQuickText::ElideRight);
}

QColor ui_fix_text::color() const { return Graphics::color(node()); }
void ui_fix_text::SetColor(const QColor &color) { Graphics::setColor(node(), color); }

void ui_fix_text::SetFontSize(int points)
{
    // Keeps the plain points, so that repeated calls of Redraw don't scale twice.
    m_fontSize = points;
    Redraw();
}

void ui_fix_text::SetAttribute(const AttributeOptions &Options)
{
    for (const AttributeOption &option : Options) {
        // A list may hold options of other classes; they are skipped.
        if (option.owner == &staticMetaObject)
            option.apply(static_cast<QObject *>(this));
    }
}

void ui_fix_text::Redraw() { Graphics::setFontSize(node(), KitUnits::fontSize(m_fontSize)); }
