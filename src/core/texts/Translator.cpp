/*
 * Replaces bracketed keys in texts, using a dictionary that INIT() loads at the first use.
 * Language, list and dictionary are shared by all elements until Rebuild() drops them, which also
 * happens when SerializationHelper::Saved is raised. Each element keeps its original text, because
 * a translated one has lost its keys.
 */
#include "core/texts/Translator.h"

#include "core/texts/SerializationHelper.h"
#include "platform/tree/Node.h"
#include "platform/tree/Scenes.h"

#include <QRegularExpression>

bool Translator::IsINIT = false;
QString Translator::s_lang;
QList<Metadata> Translator::s_languages;
std::optional<TextMap<QString>> Translator::m_Lexical;

static const auto s_listener = SerializationHelper::Saved.add(Translator::Rebuild);

QString Translator::Translate(const QString &text)
{
    // The lazy +? ends a key at the first "]]", so "[[A]] [[B]]" holds two keys instead of one
    // long one.
    static const QRegularExpression pattern(QStringLiteral("\\[\\[(.+?)\\]\\]"));
    INIT();
    if (!m_Lexical)
        return text;

    QString translated = QStringLiteral("");
    // Where the last match ended. In "x[[A]]y" the match covers 1 to 6: "x" is copied, then A's
    // translation, and "y" after the loop.
    qsizetype end = 0;
    for (auto it = pattern.globalMatch(text); it.hasNext();) {
        const auto match = it.next();
        const QString key = match.captured(1);
        const QString *entry = m_Lexical->find(key);
        translated += QStringView(text).mid(end, match.capturedStart() - end);
        translated += entry && !entry->isEmpty() ? *entry : key;
        end = match.capturedEnd();
    }
    translated += QStringView(text).mid(end);
    return translated;
}

QString Translator::Lang()
{
    if (s_lang.isEmpty() && !Languages().isEmpty())
        s_lang = Languages().first().Lang;
    return s_lang;
}

void Translator::SetLang(const QString &code)
{
    if (code.isEmpty() || code == s_lang)
        return;
    // Must come before the assignment, as it clears s_lang; Lang() would then fall back to the
    // first language.
    Rebuild();
    s_lang = code;
    for (const Node *root : Scenes::roots()) {
        for (Translator *element : root->componentsBelow<Translator>()) {
            if (ControlInactiveObject || element->running())
                element->Rework();
        }
    }
}

const QList<Metadata> &Translator::Languages()
{
    INIT();
    return s_languages;
}

void Translator::INIT()
{
    // Set before loading, because Lang() below can come back here through Languages(). The list is
    // filled by then.
    if (std::exchange(IsINIT, true))
        return;
    const QString list = SerializationHelper::ResourcesLoadText(LanguagesPath);
    s_languages = SerializationHelper::Load<QList<Metadata>>(list).value_or(QList<Metadata>());
    if (s_languages.isEmpty())
        return;
    const QString path = QString(LanguageDataPath).replace("{0}", Lang());
    const QString dictionary = SerializationHelper::ResourcesLoadText(path);
    // A missing dictionary becomes an empty one, so keys still lose their brackets.
    m_Lexical = SerializationHelper::Load<TextMap<QString>>(dictionary).value_or(TextMap<QString>());
}

void Translator::Rebuild()
{
    IsINIT = false;
    s_lang.clear();
    s_languages.clear();
    m_Lexical.reset();
}

void Translator::Rework()
{
    if (m_text)
        m_text->setProperty("text", Translate(m_OriginalTXT));
}

void Translator::takeText()
{
    for (QQuickItem *graphic : node()->graphics()) {
        if (graphic->inherits("QQuickText"))
            m_text = graphic;
    }
    if (m_text)
        m_OriginalTXT = m_text->property("text").toString();
    Rework();
}

// onStart() may only run in the next frame, so it would be too late for the template's text.
void Translator::onEnable()
{
    // Only the first time: later the element shows a translation, which must not become the
    // original.
    if (!m_text)
        takeText();
}

void Translator::onStart()
{
    if (!m_text)
        remove();
    else if (m_text->property("text") != Translate(m_OriginalTXT)) // set after the element was created
        takeText();
}
