#pragma once

#include "shell/lists/UIPageLoopEmail.h"

#include <QSet>

// A sheet to select the people who will be notified of a reply.
class UIChecklistPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Node *title MEMBER Text0)
    Q_PROPERTY(Node *strip MEMBER m_strip)
    Q_PROPERTY(Node *listArea MEMBER m_listArea)

public:
    struct Choice {
        QString name;
        int role = 0; // DB_Rsc_Post::p_typeEnum
        bool isOn = false;
    };
    // Does nothing if such a sheet is already open. `OnClose` receives the indexes of the selected choices.
    static void Load(CanvasGroup *PreCanvas, const QString &Title, const QList<Choice> &choices,
                     const std::function<void(const QSet<int> &)> &OnClose);

private:
    QSet<int> chosen() const;

    static inline Ref<UIChecklistPanel> Instance;

    UIPageLoopEmail *PageLoop = nullptr;
    Node *CloseBTN = nullptr;
    Node *Text0 = nullptr;
    Node *m_strip = nullptr;
    Node *m_listArea = nullptr;
};
