#pragma once

#include "widgets/TessaroUIBase.h"

#include <map>

// A page of the gallery. It shows one widget class in each of its states and is written in a file of its own:
//     EXHIBIT(UILine)
//     {
//         page.add("thin", UILine::Load());
//     }
class Exhibit {
public:
    using Show = void (*)(Exhibit &page);

    explicit Exhibit(Node *content) : m_content(content) {}

    void add(const QString &caption, const TessaroUI::UIBase *widget) { add(caption, widget->node()); }
    void add(const QString &caption, Node *widget);
    void add(const TessaroUI::UIBase *widget) { add(widget->node()); } // right below the one before
    void add(Node *widget);
    Node *content() const { return m_content; }

    // What a callback got, for the foot line: Exhibit::told("OnClick", 3, "text").
    template<class... Arguments> static void told(const QString &callback, const Arguments &...arguments)
    {
        const QStringList texts{textOf(arguments)...};
        tell(callback + '(' + texts.join(", ") + ')');
    }

    static std::map<QString, Show> &all();

private:
    template<class T> static QString textOf(const T &value)
    {
        QString text;
        QDebug(&text).nospace() << value;
        return text;
    }
    static void tell(const QString &text);

    Node *m_content;
};

#define EXHIBIT(name)                                                                                        \
    static void show##name(Exhibit &page);                                                                   \
    [[maybe_unused]] static const bool known##name = Exhibit::all().emplace(#name, show##name).second;       \
    static void show##name(Exhibit &page)
