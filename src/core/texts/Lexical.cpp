/*
 * Looks words up in the table of one language at a time. The first Instance() call selects "zhtw".
 * SetLang() stores the code before it starts load(), because load() builds the table's path from
 * it. Lookups return the key itself while there is no table or no entry.
 */
#include "core/texts/Lexical.h"

#include "core/texts/SerializationHelper.h"
#include "core/tools/TaskHost.h"
#include "core/tools/mPath.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Resources.h"

#include <QDir>
#include <QStandardPaths>

static std::unique_ptr<Lexical> instance;

static QString cacheFolder() { return QStandardPaths::writableLocation(QStandardPaths::CacheLocation); }

Lexical &Lexical::Instance()
{
    if (!instance) {
        instance = std::make_unique<Lexical>();
        TaskHost::Instance()->_Quit.add([] { instance.reset(); });
        instance->SetLang("zhtw");
    }
    return *instance;
}

QString Lexical::operator[](const QString &key) const { return m_lex ? m_lex->value(key, key) : key; }

QString Lexical::operator[](Words word) const { return (*this)[toString(word)]; }

void Lexical::SetLang(const QString &code)
{
    if (code == m_lang)
        return;
    m_lang = code;
    TaskHost::Instance()->start(load());
}

const TextMap<QString> &Lexical::GetLanguage()
{
    const QString list = Resources::Load<QString>("Streaming/Language");
    QDir().mkpath(cacheFolder());
    // Written on each call, whereas the list is parsed only once.
    WholeFile::write(mPath::Combine(cacheFolder(), "Language.json"), list.toUtf8());
    if (!m_language)
        m_language = SerializationHelper::Load<TextMap<QString>>(list).value_or(TextMap<QString>());
    return *m_language;
}

void Lexical::Dispose() { m_lex.reset(); }

Task Lexical::load()
{
    // Dropped first, so that words of the previous language don't remain if loading the new table
    // throws.
    m_lex.reset();
    for (const auto &[code, name] : GetLanguage())
        QDir(cacheFolder()).mkpath(code);
    m_lex = SerializationHelper::Load<TextMap<QString>>(
        Resources::Load<QString>(mPath::Combine("Streaming", m_lang, "Words")));
    co_return;
}
