#include "platform/web/SentText.h"

#include <algorithm>

// The part after "#" only selects a place in the page.
static bool isSame(const QUrl &page, const QUrl &other) { return page.matches(other, QUrl::RemoveFragment); }

void SentText::request(const QUrl &form)
{
    const bool isKept =
        m_isAutomatic && !form.isEmpty() && isWaiting() && isSame(m_refused.last().target, form);
    m_sent = isKept ? m_refused.takeLast().form : m_typed;
    m_target = form;
    m_isReceived = m_isForm = m_isAutomatic = false;
    m_visible = {};
}

void SentText::refuse(std::optional<int> error)
{
    m_isSignIn |= !error;
    if (m_sent.address.isEmpty() || (error && m_isReceived))
        return;
    if (m_typed.position == m_sent.position)
        m_typed = {}; // the view doesn't call clear() for an empty page
    if (m_refused.isEmpty() || m_refused.last().form.position != m_sent.position)
        m_refused << Refused{m_sent, m_target, error};
    else if (!error) // a sign-in page can also have the status of an error
        m_refused.last().error = {};
}

std::optional<int> SentText::show(const Page &page, bool hasField, bool hasMistake)
{
    // Going back to a form restores its text, and drops later pages from the history. A text that was sent
    // from the error itself is a correction of the refused one.
    m_refused.removeIf([&](const Refused &text) {
        return text.form.position >= page.position || text.error == m_sent.position;
    });
    // After a redirect, other pages can show a text that was saved before.
    const bool isAnswer = !m_isReceived || isSame(page.address, m_sent.address);
    m_isMistaken = hasMistake && !m_isMarked && isAnswer && !m_sent.address.isEmpty() && !m_target.isEmpty();
    m_isMarked = hasMistake && !m_isMistaken;
    m_visible = page;
    m_isForm |= hasField;
    m_isSignIn = false;
    return returnToText();
}

std::optional<int> SentText::finish()
{
    m_isForm |= !m_isAutomatic; // to go back would cancel the request
    return returnToText();
}

std::optional<int> SentText::returnToText()
{
    const auto refused = std::ranges::find_if(m_refused, [&](const Refused &text) {
        // The visible page may be what the platform has answered to this text.
        return isSame(text.form.address, m_visible.address) && text.form.position != m_sent.position;
    });
    if (!m_isForm || refused == m_refused.end())
        return {};
    m_visible = {};
    return refused->form.position;
}

void SentText::retry()
{
    for (Refused &text : m_refused)
        text.error = {};
}

void SentText::forget(const QUrl &form)
{
    m_refused.removeIf([&](const Refused &text) { return isSame(text.form.address, form); });
}

QUrl SentText::refusedBy(int error) const
{
    const auto refused = std::ranges::find(m_refused, error, &Refused::error);
    return refused == m_refused.end() || m_typed.position == error ? QUrl() : refused->form.address;
}

QUrl SentText::lastForm() const
{
    return isWaiting() && !isTyped() && !m_isSignIn ? m_refused.last().form.address : QUrl();
}
