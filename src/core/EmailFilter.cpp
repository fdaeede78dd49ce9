#include "EmailFilter.h"

#include "tree/Node.h"

#include <QRegularExpression>
#include <QUrl>

static QQuickItem *findField(const Node *node)
{
    for (QQuickItem *graphic : node->graphics()) {
        if (graphic->property("cursorPosition").isValid())
            return graphic;
    }
    for (const Node *child : node->children()) {
        if (QQuickItem *field = findField(child))
            return field;
    }
    return nullptr;
}

bool EmailFilter::IsValidEmail(const QString &text)
{
    // A quoted text before the "@", or letters, digits and signs without two dots in a row; behind it an IPv4
    // address in brackets, or a domain of two labels at least.
    static const QRegularExpression pattern(
        R"re(^(?(?=")(".+?(?<!\\)"@)|(([0-9a-z]((\.(?!\.))|[-!#\$%&'\*\+/=\?\^`\{\}\|~\w])*)(?<=[0-9a-z])@)))re"
        R"re((?(?=\[)(\[(\d{1,3}\.){3}\d{1,3}\])|(([0-9a-z][-0-9a-z]*[0-9a-z]*\.)+)re"
        R"re([a-z0-9][\-a-z0-9]{0,22}[a-z0-9]))$)re",
        QRegularExpression::CaseInsensitiveOption | QRegularExpression::UseUnicodePropertiesOption);

    const qsizetype domainAt = text.lastIndexOf('@') + 1;
    QString domain = text.sliced(domainAt);
    if (!domain.startsWith('['))
        domain = QUrl::toAce(domain); // nothing where it is no domain, so long ones can't slow the match down
    return pattern.match(text.first(domainAt) + domain).hasMatch();
}

QString EmailFilter::ProcessText(const QString &text)
{
    const bool valid = IsValidEmail(text);
    const QString filtered = valid ? text.toLower() : text;
    if (m_field->property("text").toString() != filtered) {
        const QVariant cursor = m_field->property("cursorPosition");
        m_field->setProperty("text", filtered);
        m_field->setProperty("cursorPosition", cursor);
    }
    m_field->setProperty("color", valid ? QColor(57, 181, 74) : QColor(253, 55, 52));
    return filtered;
}

void EmailFilter::onCreate()
{
    m_field = findField(node());
    connect(m_field, SIGNAL(textChanged()), this, SLOT(takeText()));
    takeText();
}

void EmailFilter::takeText() { ProcessText(m_field->property("text").toString()); }
