#pragma once

#include "platform/tree/Node.h"

#include <QColor>

// What the strip and the question box share: a button at the left and one at the right. The first tap on
// either is the answer; then it fades away.
class Question : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *left MEMBER m_left)
    Q_PROPERTY(Node *right MEMBER m_right)

public:
    std::function<void()> OnClick_CancelBTN; // the left one
    std::function<void()> OnClick_OKBTN;

protected:
    // Without a text or colour a button keeps those of the template.
    struct Answer {
        QString Text;
        std::optional<QColor> Color;
        std::function<void()> OnClick;
    };
    void ask(const Answer &left, const Answer &right);
    void leave();

    void onCreate() override;

    Node *m_left = nullptr;
    Node *m_right = nullptr;
};
