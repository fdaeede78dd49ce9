#pragma once

#include "capture/photos/UIPhotoPickerItem.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/fields/UIInputTextXL.h"
#include "ui/widgets/rows/UITextTextXL.h"

// The sheet on which a reply to a report is written.
class UIMessagePanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *send MEMBER SendBTN)
    Q_PROPERTY(Node *form MEMBER m_form)

public:
    enum MSGStateEnum { Public = 0, Private = 1 }; // residents see only the former

    struct Reply {
        QString email;
        QString content;
        QStringList photos; // a path for each slot, empty without one
        MSGStateEnum state = Private;
        QList<Rsc_Post_Extra::C_Tags> tags;
    };
    // Says whether the reply was kept: only then the sheet closes.
    using OnSend = std::function<bool(const Reply &)>;

    // Nothing happens while one is open. The page is hidden meanwhile. Without `SupportPublic` residents
    // never see the reply.
    static void Load(CanvasGroup *PreCanvas, const inter_DB_Rsc_Post &iRsc, const OnSend &OnClick_Send,
                     bool SupportPublic);

private:
    void build(bool SupportPublic);
    void openTags();
    void askToSend();
    Reply reply() const;

    static inline Ref<UIMessagePanel> Instance;

    OnSend m_onSend;
    MSGStateEnum MSGState = Private;
    QList<Rsc_Post_Extra::C_Tags> m_users; // who can be told
    QSet<int> m_tagged;                    // who is, by their place there
    UIInputTextXL *m_email = nullptr;
    UIInputTextXL *m_content = nullptr;
    UITextTextXL *TagBTN = nullptr;
    QList<UIPhotoPickerItem *> PICs;
    Node *CancelBTN = nullptr;
    Node *SendBTN = nullptr;
    Node *m_form = nullptr;
};
