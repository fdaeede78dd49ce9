#pragma once

#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/pages/TessaroUIPage.h"

#include <map>

// A page of the gallery. It shows one widget class in each of its states and is written in a file of its own:
//     EXHIBIT(UILine)
//     {
//         page.add("thin", UILine::Load());
//     }
class Exhibit {
public:
    using Show = void (*)(Exhibit &page);

    explicit Exhibit(TessaroUI::UIPage *page) : m_page(page) {}

    // Widgets below each other, as in a form.
    void add(const QString &caption, const TessaroUI::UIBase *widget);
    void add(const TessaroUI::UIBase *widget) { add(widget->node()); }
    void add(Node *node) { m_page->AddChild(node); }
    void caption(const QString &text);
    TessaroUI::UIPage *page() const { return m_page; }

    // Widgets beside each other on an empty ground, in points: each keeps its own size.
    Node *ground(const QString &caption, float height, const QColor &color = ColorRainbow::Color("page"));
    Node *darkGround(const QString &caption, float height)
    {
        return ground(caption, height, ColorRainbow::Color(ColorToolEnum::PrimaryDarkColor));
    }

    // What a callback got, for the foot line: Exhibit::told("OnClick", 3, "text").
    template<class... Arguments> static void told(const QString &callback, const Arguments &...arguments)
    {
        const QStringList texts{textOf(arguments)...};
        tell(callback + '(' + texts.join(", ") + ')');
    }

    static void close(); // back to the names, for a page that covers the gallery

    static Sprite icon(const QString &name);   // "New_Search"
    static QString photo(const QColor &color); // the path of one that waits to be sent: it needs no server

    static std::map<QString, Show> &all();

private:
    template<class T> static QString textOf(const T &value)
    {
        QString text;
        QDebug(&text).nospace() << value;
        return text;
    }
    static void tell(const QString &text);

    TessaroUI::UIPage *m_page;
};

#define EXHIBIT(name)                                                                                        \
    static void show##name(Exhibit &page);                                                                   \
    [[maybe_unused]] static const bool known##name = Exhibit::all().emplace(#name, show##name).second;       \
    static void show##name(Exhibit &page)
