#include "platform/graphics/Label.h"

#include "platform/graphics/TextTags.h"

#include <private/qquickitem_p.h>

#include <QRegularExpression>

Label::Label(QQuickItem *parent) : QQuickText(parent)
{
    QQuickItemPrivate *item = QQuickItemPrivate::get(this);
    item->componentComplete = false; // or each of these would measure the empty text
    setTextFormat(PlainText);
    setVAlign(AlignVCenter);
    item->componentComplete = true;
}

void Label::setText(const QString &text)
{
    if (text == m_text)
        return;
    m_text = text;
    show();
}

void Label::setSupportRichText(bool support)
{
    if (std::exchange(m_supportRichText, support) != support)
        show();
}

void Label::show()
{
    // Words that would break, such as "(kg/cm²)", "9月", "60 m" and "Fri AM".
    static const QRegularExpression joint(
        "(\\([a-z]{1,4}/|[0-9](?=[年月日號樓])|週(?=[一二三四五六日])|[上下](?=午)|[正異](?=常))");
    static const QRegularExpression space(
        "(?<=[0-9]) (?=[A-Za-z]{1,2}\\b|[年月日號樓])| (?=[AP]M\\b|[上下]午)");
    // Where an address or a file's name may break instead.
    static const QRegularExpression seam("(?<=@)|(?=\\.[a-z]{2})");
    static const QRegularExpression any(joint.pattern() + '|' + space.pattern() + '|' + seam.pattern());
    QString shown = m_text;
    if (shown.contains(any)) // few texts have one
        shown.replace(space, "\u00a0").replace(joint, "\\1\u2060").replace(seam, "\u200b");
    const QString styled = m_supportRichText ? TextTags::toStyledText(shown) : QString();
    setTextFormat(styled.isNull() ? PlainText : StyledText);
    QQuickText::setText(styled.isNull() ? shown : styled);
}

// A new label gets its font, its text and its room one after another, and each would break it into lines.
void Label::componentComplete()
{
    QQuickItem::componentComplete();
    QQuickItemPrivate::get(this)->componentComplete = false;
    m_state = New;
    polish();
}

void Label::settle()
{
    if (m_state != New)
        return;
    m_state = Settling;
    QQuickText::componentComplete();
    m_state = Settled;
}

void Label::updatePolish()
{
    settle();
    QQuickText::updatePolish();
}
