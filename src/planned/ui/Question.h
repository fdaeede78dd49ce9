#pragma once

#include "platform/tree/Node.h"

#include <QColor>

// The base of the dialog and of the strip with widgets: two buttons, which call their callback and close it.
class Question : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *left MEMBER m_left)
    Q_PROPERTY(Node *right MEMBER m_right)

public:
    std::function<void()> OnClick_CancelBTN; // called by the left button
    std::function<void()> OnClick_OKBTN;

protected:
    // Without a text or colour, the button keeps that of the template.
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
