#pragma once

#include "ui/widgets/TessaroUIBase.h"

class UIThumbViewer;

// A message in the discussion of a report. The user's own messages are on the right and can be deleted.
class UITalkBubble : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *content MEMBER ContentTXT)
    Q_PROPERTY(Node *bubble MEMBER BubbleRT)
    Q_PROPERTY(Node *tags MEMBER m_tags)

public:
    struct Arguments {
        QString Title = {}; // can have the app's tags
        QString Content = {};
        QStringList Tags = {}; // the recipients
        std::function<void()> OnClick_DelBTN = {};
    };
    static UITalkBubble *Load(const Arguments &arguments);

    void AddChild(const UIThumbViewer *photos);

private:
    void askToDelete(const std::function<void()> &OnClick_DelBTN);

    Node *TitleTXT = nullptr;
    Node *ContentTXT = nullptr;
    Node *BubbleRT = nullptr;
    Node *m_tags = nullptr;
};
