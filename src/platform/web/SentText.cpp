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
}

bool SentText::refuse(int position, Reason reason)
{
    if (reason == SignIn) {
        m_isSignIn = true;
        // The view has gone back to a text, but the session has ended once more.
        m_refused.removeIf([&](const Refused &text) { return text.form.position >= position; });
    }
    if (m_sent.address.isEmpty() || (reason == Error && m_isReceived))
        return true;
    if (m_typed.position == m_sent.position)
        m_typed = {}; // the view doesn't call clear() for an empty page
    if (m_sent.position == position) {
        m_sent = {};
        return false;
    }
    if (m_refused.isEmpty() || m_refused.last().form.position != m_sent.position)
        m_refused << Refused{m_sent, m_target, position};
    if (reason == SignIn) // which can also have the status of an error
        m_refused.last().error = {};
    return true;
}

bool SentText::show(const Page &page, bool hasMistake)
{
    // Going back to a form restores its text, and drops later pages from the history. A text that was sent
    // from the error itself to the same address is a correction of the refused one.
    m_refused.removeIf([&](const Refused &text) {
        return text.form.position >= page.position ||
               (text.error == m_sent.position && isSame(text.target, m_target));
    });
    // After a redirect, other pages can show a text that was saved before.
    const bool isAnswer = !m_isReceived || isSame(page.address, m_sent.address);
    m_isMistaken = hasMistake && !m_isMarked && isAnswer && !m_sent.address.isEmpty() && !m_target.isEmpty();
    m_isMarked = hasMistake && !m_isMistaken;
    m_isSignIn = false;
    // The visible page may be what the platform has answered to this text.
    m_isForm = isWaiting() && isSame(m_refused.last().form.address, page.address) &&
               m_refused.last().form.position != m_sent.position;
    return m_isForm;
}

void SentText::want()
{
    if (isWaiting() && !isTyped())
        m_refused.last().isWanted = true;
}

void SentText::discard()
{
    if (isWaiting())
        m_refused.removeLast();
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
