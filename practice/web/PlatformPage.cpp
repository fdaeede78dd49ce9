/*
 * Builds a page of the platform piece by piece. Each call appends HTML to m_body and returns the
 * page, so calls can be chained and their order is the order on the page. html() finally puts the
 * body into the template along with title and description.
 */
#include "practice/web/PlatformPage.h"

#include "practice/Pages.h"

// Only adds a heading. Rows aren't nested in it; they belong to it by following it.
PlatformPage &PlatformPage::part(const QString &heading)
{
    m_body += "<h2>" + heading.toHtmlEscaped() + "</h2>\n";
    return *this;
}

PlatformPage &PlatformPage::row(const QString &label, const QString &value, const QString &colour)
{
    // Only a value with a colour gets the class and the background.
    const QString style =
        colour.isEmpty() ? QString() : " class=\"state\" style=\"background:" + colour + '"';
    m_body += "<div class=\"row\"><span>" + label.toHtmlEscaped() + "</span><b" + style + '>' +
              value.toHtmlEscaped() + "</b></div>\n";
    return *this;
}

PlatformPage &PlatformPage::link(const QString &label, const QString &value, const QString &address)
{
    m_body += "<a class=\"row\" href=\"" + address.toHtmlEscaped() + "\"><span>" + label.toHtmlEscaped() +
              "</span><b>" + value.toHtmlEscaped() + "</b></a>\n";
    return *this;
}

PlatformPage &PlatformPage::hint(const QString &text)
{
    m_body += "<p>" + text.toHtmlEscaped() + "</p>\n";
    return *this;
}

PlatformPage &PlatformPage::photos(const QStringList &addresses)
{
    // Without photos there is no empty frame.
    if (addresses.isEmpty())
        return *this;
    m_body += "<div class=\"photos\">";
    // arg() replaces both places of %1, so the picture links to itself in full size.
    for (const QString &address : addresses)
        m_body += QString("<a href=\"%1\" target=\"_blank\"><img src=\"%1\" alt=\"\"></a>")
                      .arg(address.toHtmlEscaped());
    m_body += "</div>\n";
    return *this;
}

PlatformPage &PlatformPage::form(const QList<Button> &buttons, const QString &noteLabel)
{
    // Without an action the form is posted to the address of the page itself.
    m_body += "<form method=\"post\">";
    if (!noteLabel.isEmpty())
        m_body +=
            "<label>" + noteLabel.toHtmlEscaped() + "<textarea name=\"note\" rows=\"3\"></textarea></label>";
    // Browsers send only the button that was pressed, so its name and value tell the choice, such
    // as result=1.
    for (const Button &button : buttons) {
        m_body += "<button name=\"" + button.name + "\" value=\"" + button.value.toHtmlEscaped() + "\">" +
                  button.text.toHtmlEscaped() + "</button>";
    }
    m_body += "</form>\n";
    return *this;
}

PlatformPage &PlatformPage::choice(const QString &label, const QString &name, const QList<Entry> &entries,
                                   const QString &button)
{
    m_body += "<form method=\"post\"><label>" + label.toHtmlEscaped() + "<select name=\"" + name +
              "\"><option value=\"\" disabled hidden>請選擇</option>";
    QString group;
    for (const Entry &entry : entries) {
        // exchange() stores the new group and returns the previous one, so a heading appears
        // whenever the group changes. Groups A, A, B give two headings, but A, B, A would give
        // three, so entries must be sorted by group. HTML needs no closing tag for optgroup.
        if (std::exchange(group, entry.group) != entry.group)
            m_body += "<optgroup label=\"" + entry.group.toHtmlEscaped() + "\">";
        m_body += "<option value=\"" + entry.value.toHtmlEscaped() + '"' +
                  (entry.isDisabled ? " disabled>" : ">") + entry.text.toHtmlEscaped() + "</option>";
    }
    m_body += "</select></label><button>" + button.toHtmlEscaped() + "</button></form>\n";
    return *this;
}

QString PlatformPage::html() const
{
    // The body is HTML already; escaping it here would show its tags as text.
    return Pages::fill(
        "web/page.html",
        {{"title", m_title.toHtmlEscaped()}, {"about", m_about.toHtmlEscaped()}, {"body", m_body}});
}
