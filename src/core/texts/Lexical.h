#pragma once

#include "core/texts/Words.h"
#include "platform/data/OrderedMap.h"
#include "platform/time/Task.h"

// The translations of the 3D viewer's words, from the packaged folder "Streaming". A word without a
// translation shows its own name, as do all words until the table is loaded.
class Lexical {
public:
    static Lexical &Instance(); // exists until the app quits

    QString operator[](const QString &key) const;
    QString operator[](Words word) const;

    QString Lang() const { return m_lang; }
    void SetLang(const QString &code);
    const TextMap<QString> &GetLanguage(); // names of the languages by code

    void Dispose();

private:
    Task load();

    QString m_lang;
    std::optional<TextMap<QString>> m_lex;
    std::optional<TextMap<QString>> m_language;
};
