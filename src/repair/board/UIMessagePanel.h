#pragma once

#include "capture/photos/UIPhotoPickerItem.h"
#include "shell/pages/OpenForms.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/fields/UIInputTextXL.h"
#include "ui/widgets/rows/UITextTextXL.h"

// The sheet for writing a reply to a report.
class UIMessagePanel : public TessaroUI::UIBase, public OpenForm {
    Q_OBJECT
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *send MEMBER SendBTN)
    Q_PROPERTY(Node *form MEMBER m_form)

public:
    enum MSGStateEnum { Public = 0, Private = 1 }; // residents can only read public replies

    struct Reply {
        QString email;
        QString content;
        QStringList photos; // a path for each of the three places; empty without a photo
        MSGStateEnum state = Private;
        QList<Rsc_Post_Extra::C_Tags> tags;
    };
    // Returns whether the reply was saved. The sheet stays open if it wasn't.
    using OnSend = std::function<bool(const Reply &)>;

    // Does nothing if such a sheet is already open. `PreCanvas` is hidden while the sheet covers it. Without
    // `SupportPublic`, only private replies are possible.
    static void Load(CanvasGroup *PreCanvas, const inter_DB_Rsc_Post &iRsc, const OnSend &OnClick_Send,
                     bool SupportPublic);

protected:
    void onDestroy() override;

private:
    bool isFilled() const override;
    void build(bool SupportPublic);
    void openTags();
    void askToSend();
    Reply reply() const;

    static inline Ref<UIMessagePanel> Instance;

    std::shared_ptr<const OpenForm> m_open; // this panel, for OpenForms
    OnSend m_onSend;
    bool m_isSaved = false;
    MSGStateEnum MSGState = Private;
    QList<Rsc_Post_Extra::C_Tags> m_users; // people who can be notified
    QSet<int> m_tagged;                    // indexes of the selected people in m_users
    UIInputTextXL *m_email = nullptr;
    UIInputTextXL *m_content = nullptr;
    UITextTextXL *TagBTN = nullptr;
    QList<UIPhotoPickerItem *> PICs;
    Node *CancelBTN = nullptr;
    Node *SendBTN = nullptr;
    Node *m_form = nullptr;
};
