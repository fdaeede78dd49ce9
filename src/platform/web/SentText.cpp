#include "platform/web/SentText.h"

#include <algorithm>

// The part after "#" only selects a place in the page.
static bool isSame(const QUrl &page, const QUrl &other) { return page.matches(other, QUrl::RemoveFragment); }

void SentText::request()
{
    m_sent = m_typed;
    m_isReceived = false;
}

void SentText::refuse(std::optional<int> error)
{
    if (m_sent.address.isEmpty() || (error && m_isReceived))
        return;
    if (m_typed.position == m_sent.position)
        m_typed = {}; // the view doesn't call clear() for an empty page
    if (m_refused.isEmpty() || m_refused.last().form.position != m_sent.position)
        m_refused << Refused{m_sent, error};
    else if (!error) // a sign-in page can also have the status of an error
        m_refused.last().error = {};
}

int SentText::show(const Page &page)
{
    // Going back to a form restores its text, and drops later pages from the history. A text that was sent
    // from the error itself is a correction of the refused one.
    m_refused.removeIf([&](const Refused &text) {
        return text.form.position >= page.position || text.error == m_sent.position;
    });
    const auto refused = std::ranges::find_if(m_refused, [&](const Refused &text) {
        // The error can have the address of the form.
        return isSame(text.form.address, page.address) && text.form.position != m_sent.position;
    });
    return refused == m_refused.end() ? page.position : refused->form.position;
}

void SentText::forget(const QUrl &form)
{
    m_refused.removeIf([&](const Refused &text) { return isSame(text.form.address, form); });
}

QUrl SentText::refusedBy(int error) const
{
    const auto refused = std::ranges::find(m_refused, error, &Refused::error);
    if (refused == m_refused.end() || m_typed.position == error)
        return {};
    return refused->form.address.adjusted(QUrl::RemoveFragment); // otherwise the engine may only scroll to it
}
