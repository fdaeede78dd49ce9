#pragma once

#include <QList>
#include <QUrl>

#include <optional>

// Follows the text that a user sends from a web page until the platform has accepted it.
//
// The platform refuses a text if it answers with an error, if its sign-in page appears, or if it shows the
// text again and marks a mistake. Any other page means that it may have accepted it. After an error or a
// sign-in, the text waits in the history of the view until the platform shows its form again: going back to
// that position restores it.
class SentText {
public:
    struct Page {
        QUrl address = {};
        int position = -1; // in the history of the view
    };
    enum Reason { Error, SignIn };

    // What happens in the view. The status of an error can come before or after show().
    void type(const Page &page) { m_typed = page; } // the visible page contains text of the user
    // The visible page sends a form. If the user hasn't touched this page, the form may be a refused text
    // that the platform has kept during the sign-in.
    void submit(bool isAutomatic) { m_isAutomatic = isAutomatic; }
    void request(const QUrl &form = {});     // another page, with the address of a form that is sent
    void redirect() { m_isReceived = true; } // from now on, only the sign-in page can refuse the text
    void clear() { m_typed = {}; }           // another page is visible
    // The page at this position refuses the text. False if it has replaced the form in the history, so that
    // the text can't be restored.
    bool refuse(int position, Reason reason);
    // The page can be used. True if it has the address of the form whose text was refused last.
    bool show(const Page &page, bool hasMistake);
    void want();                   // the user goes on with the last refused text, unless they type another
    void discard();                // the user doesn't need it any more
    void forget(const QUrl &form); // its text can't be restored

    bool isTyped() const { return !m_typed.address.isEmpty(); }
    bool isWaiting() const { return !m_refused.isEmpty(); }
    // The visible page has answered the text without a redirect.
    bool isAnswered() const { return !m_sent.address.isEmpty() && !m_isReceived; }
    // The visible page has refused the text by marking a mistake, which wasn't there before.
    bool isMistaken() const { return m_isMistaken; }
    // The result of show(), until the user types something else or the page requests another one.
    bool isForm() const { return m_isForm && !isTyped(); }
    bool isWanted() const { return isWaiting() && m_refused.last().isWanted; }
    // The position of the text that was refused last. There must be one.
    int position() const { return m_refused.last().form.position; }
    // The form whose text was refused by the error at this position. Empty if that page itself contains text.
    QUrl refusedBy(int error) const;
    // The form of the last refused text. Empty if the visible page contains text or is the sign-in page.
    QUrl lastForm() const;

private:
    struct Refused {
        Page form;
        QUrl target;              // to which it was sent
        std::optional<int> error; // its position; empty for the sign-in page
        bool isWanted = false;
    };

    Page m_typed;
    Page m_sent;   // empty if the last request contained no text
    QUrl m_target; // of the form that was sent last
    bool m_isReceived = false;
    bool m_isForm = false;
    bool m_isSignIn = false;
    bool m_isAutomatic = false;
    bool m_isMistaken = false;
    bool m_isMarked = false; // the visible page has marked a mistake from the start
    QList<Refused> m_refused;
};
