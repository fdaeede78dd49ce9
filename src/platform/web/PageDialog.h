#pragma once

#include "platform/time/Event.h"

#include <QStringList>
#include <QVariant>

#include <memory>

// A message, a question or a list of a web page, or its request for files. The page waits until it is
// answered, except for a list.
class PageDialog {
public:
    // The first four are those of the engine.
    enum Kind { Message, Question, Input, Leaving, List, Files };
    struct Content {
        Kind kind;
        QString title = {}; // of the page
        QString text = {};
        QString input = {}; // the initial one
        QStringList entries = {};
        int selected = -1; // -1 for none
        bool onlyPhotos = false;
        bool severalFiles = false;
    };
    // For Input, `answer` is the text; for List, the number of the entry; for Files, the list of their paths.
    using Answer = std::function<void(bool isAccepted, const QVariant &answer)>;

    PageDialog(Content content, Answer callback)
        : content(std::move(content)), m_callback(std::move(callback))
    {}

    const Content content;

    bool isOpen() const { return bool(m_callback); }
    void answer(bool isAccepted, const QVariant &answer = {}); // ignored if it isn't open
    Event<> onAnswered;                                        // also raised if the page was closed

    // A page opens a dialog, which the listener must show and answer.
    static Event<std::shared_ptr<PageDialog>> &onOpen();

private:
    Answer m_callback;
};
