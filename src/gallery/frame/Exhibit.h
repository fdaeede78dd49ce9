#pragma once

#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/pages/TessaroUIPage.h"

#include <map>

// A page of the gallery, in a file of its own. It shows a widget class in each of its states:
//     EXHIBIT(UILine)
//     {
//         page.add("thin", UILine::Load());
//     }
class Exhibit {
public:
    using Show = void (*)(Exhibit &page);

    explicit Exhibit(TessaroUI::UIPage *page) : m_page(page) {}

    // Adds widgets in a column, as in a form.
    void add(const QString &caption, const TessaroUI::UIBase *widget);
    void add(const TessaroUI::UIBase *widget) { add(widget->node()); }
    void add(Node *node) { m_page->AddChild(node); }
    void caption(const QString &text);
    TessaroUI::UIPage *page() const { return m_page; }

    // Adds an empty area, with its height in points, on which widgets keep their own size.
    Node *ground(const QString &caption, float height, const QColor &color = ColorRainbow::Color("page"));
    Node *darkGround(const QString &caption, float height)
    {
        return ground(caption, height, ColorRainbow::Color(ColorToolEnum::PrimaryDarkColor));
    }

    // Shows the arguments of a callback at the bottom: Exhibit::told("OnClick", 3, "text").
    template<class... Arguments> static void told(const QString &callback, const Arguments &...arguments)
    {
        const QStringList texts{textOf(arguments)...};
        tell(callback + '(' + texts.join(", ") + ')');
    }

    static void close(); // returns to the list, for pages that cover the gallery

    static Sprite icon(const QString &name);   // "New_Search"
    static QString photo(const QColor &color); // the path of a local photo, which needs no server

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
