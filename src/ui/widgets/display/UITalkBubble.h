#pragma once

#include "ui/widgets/TessaroUIBase.h"

class UIThumbViewer;

// A message of a report's board. The user's own ones stand at the right and can be deleted.
class UITalkBubble : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *content MEMBER ContentTXT)
    Q_PROPERTY(Node *bubble MEMBER BubbleRT)
    Q_PROPERTY(Node *tags MEMBER m_tags)

public:
    struct Arguments {
        QString Title = {}; // with the app's tags
        QString Content = {};
        QStringList Tags = {}; // whom it names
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
