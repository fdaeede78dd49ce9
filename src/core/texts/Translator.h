#pragma once

#include "core/texts/Metadata.h"
#include "platform/data/OrderedMap.h"
#include "platform/tree/Component.h"

#include <QPointer>
#include <QQuickItem>

// Every text that a user sees is written with its Chinese wording as a key in double brackets, "[[修繕]]",
// and goes through Translate(). This component on a text element translates what the template wrote there.
class Translator : public Component {
    Q_OBJECT

public:
    static inline QString LanguagesPath = "Quillet/Languages"; // packaged texts; {0} is the language's code
    static inline QString LanguageDataPath = "Quillet/{0}";
    static inline bool ControlInactiveObject = true; // a change of language also reaches hidden elements

    // The current language's text in the place of each key, or the bare key where it has none.
    static QString Translate(const QString &text);

    static QString Lang(); // a language's code; at first that of the first one
    static void SetLang(const QString &code);
    static const QList<Metadata> &Languages();

    static void INIT();    // reads the files, once
    static void Rebuild(); // forgets everything, also the language; the next use reads the files again

    void Rework(); // translates the element's original text again

protected:
    void onStart() override;

private:
    static bool IsINIT;
    static QString s_lang;
    static QList<Metadata> s_languages;
    static std::optional<TextMap<QString>> m_Lexical;

    QPointer<QQuickItem> m_text;
    QString m_OriginalTXT;
};
