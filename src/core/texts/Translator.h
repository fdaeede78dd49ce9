#pragma once

#include "core/texts/Metadata.h"
#include "platform/data/OrderedMap.h"
#include "platform/tree/Component.h"

#include <QPointer>
#include <QQuickItem>

// Translates the texts that users see. In the code, a text is its Chinese wording in double brackets,
// "[[修繕]]", which is the key of its translations. As a component of a text element, it translates the text
// of the template.
class Translator : public Component {
    Q_OBJECT

public:
    // Packaged texts; {0} stands for the language code.
    static inline QString LanguagesPath = "Quillet/Languages";
    static inline QString LanguageDataPath = "Quillet/{0}";
    // Hidden elements are also translated when the language changes.
    static inline bool ControlInactiveObject = true;

    // Replaces each key by its translation, or by the key without brackets if there is none.
    static QString Translate(const QString &text);

    static QString Lang(); // the code of the current language; by default the first in the list
    static void SetLang(const QString &code);
    static const QList<Metadata> &Languages();

    static void INIT();    // loads the files if that hasn't happened yet
    static void Rebuild(); // resets everything, including the language; the next use loads the files again

    void Rework(); // translates the element's original text again

protected:
    void onEnable() override;
    void onStart() override;

private:
    void takeText();

    static bool IsINIT;
    static QString s_lang;
    static QList<Metadata> s_languages;
    static std::optional<TextMap<QString>> m_Lexical;

    QPointer<QQuickItem> m_text;
    QString m_OriginalTXT;
};
