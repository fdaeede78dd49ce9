#pragma once

#include "core/texts/Words.h"
#include "platform/data/OrderedMap.h"
#include "platform/time/Task.h"

// The word table of the 3D viewer. A word without an entry, and every word until the table is there, shows
// its own name. The files lie in the packaged folder "Streaming".
class Lexical {
public:
    static Lexical &Instance(); // until the app quits

    QString operator[](const QString &key) const;
    QString operator[](Words word) const;

    QString Lang() const { return m_lang; }
    void SetLang(const QString &code);
    const TextMap<QString> &GetLanguage(); // the languages' names by their codes

    void Dispose();

private:
    Task load();

    QString m_lang;
    std::optional<TextMap<QString>> m_lex;
    std::optional<TextMap<QString>> m_language;
};
