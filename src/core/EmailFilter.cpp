#include "core/EmailFilter.h"

#include "platform/input/InputField.h"

#include <QRegularExpression>
#include <QUrl>

bool EmailFilter::IsValidEmail(const QString &text)
{
    // Before the "@", a quoted text, or letters, digits and signs without two dots in a row. After it, an
    // IPv4 address in brackets, or a domain of at least two labels.
    static const QRegularExpression pattern(
        R"re(^(?(?=")(".+?(?<!\\)"@)|(([0-9a-z]((\.(?!\.))|[-!#\$%&'\*\+/=\?\^`\{\}\|~\w])*)(?<=[0-9a-z])@)))re"
        R"re((?(?=\[)(\[(\d{1,3}\.){3}\d{1,3}\])|(([0-9a-z][-0-9a-z]*[0-9a-z]*\.)+)re"
        R"re([a-z0-9][\-a-z0-9]{0,22}[a-z0-9]))$)re",
        QRegularExpression::CaseInsensitiveOption | QRegularExpression::UseUnicodePropertiesOption);

    const qsizetype domainAt = text.lastIndexOf('@') + 1;
    QString domain = text.sliced(domainAt);
    if (!domain.startsWith('['))
        domain = QUrl::toAce(domain); // empty if invalid, so that a long text can't slow down the match
    return pattern.match(text.first(domainAt) + domain).hasMatch();
}

QString EmailFilter::ProcessText(const QString &text)
{
    const bool valid = IsValidEmail(text);
    const QString filtered = valid ? text.toLower() : text;
    if (m_field->text() != filtered) {
        const QVariant cursor = m_field->element()->property("cursorPosition");
        m_field->setText(filtered);
        m_field->element()->setProperty("cursorPosition", cursor);
    }
    m_field->setTextColor(valid ? QColor(57, 181, 74) : QColor(253, 55, 52));
    return filtered;
}

void EmailFilter::onCreate()
{
    m_field = node()->component<InputField>();
    connect(m_field->element(), SIGNAL(textChanged()), this, SLOT(takeText()));
    takeText();
}

void EmailFilter::takeText() { ProcessText(m_field->text()); }
