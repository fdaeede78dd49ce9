#pragma once

#include <QList>
#include <QUrl>

#include <optional>

// Follows the text that a user sends from a web page until the platform has accepted it.
//
// The platform refuses a text if it answers with an error, or if its sign-in page appears. Any other page
// means that it may have accepted it. A refused text waits in the history of the view until the platform
// shows its form again: going back to that position restores it.
class SentText {
public:
    struct Page {
        QUrl address = {};
        int position = -1; // in the history of the view
    };

    // What happens in the view. The status of an error can come before or after show().
    void type(const Page &page) { m_typed = page; } // the visible page contains text of the user
    void request();                                 // the user requests another page, or sends the text
    void redirect() { m_isReceived = true; }        // from now on, only the sign-in page can refuse the text
    void clear() { m_typed = {}; }                  // another page is visible
    void refuse(std::optional<int> error = {});     // by the error at this position, or else the sign-in page
    // Returns the position at which the text of this form waits, and that of the page if there is none.
    int show(const Page &page);
    void forget(const QUrl &form); // its text can't be restored

    bool isTyped() const { return !m_typed.address.isEmpty(); }
    bool isWaiting() const { return !m_refused.isEmpty(); }
    // The visible page has answered the text without a redirect.
    bool isAnswered() const { return !m_sent.address.isEmpty() && !m_isReceived; }
    // The form whose text was refused by the error at this position. Empty if that page itself contains text.
    QUrl refusedBy(int error) const;

private:
    struct Refused {
        Page form;
        std::optional<int> error; // its position; empty for the sign-in page
    };

    Page m_typed;
    Page m_sent; // empty if the last request contained no text
    bool m_isReceived = false;
    QList<Refused> m_refused;
};
