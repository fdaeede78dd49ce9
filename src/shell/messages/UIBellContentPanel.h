#pragma once

#include "ui/widgets/TessaroUIBase.h"

class CanvasGroup;
class inter_DB_Rsc_Post;
class UIpageLoopMS;
struct LO_Notification;

// The list of messages, in a sheet above the page. A tap on a message opens its repair report.
class UIBellContentPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Node *checkall MEMBER CheckallBTN)
    Q_PROPERTY(Node *listArea MEMBER m_listArea)

public:
    static inline Ref<UIBellContentPanel> Instance; // the open panel, or null

    static void Load(CanvasGroup *PreCanvas); // opens it above this canvas, which may be null
    static void FillData();                   // updates the list; also called after each fetch
    static bool
    Fly(const std::shared_ptr<inter_DB_Rsc_Post> &Post); // opens the report; false if it doesn't exist
    static void FadeOut(std::function<void()> OnComplete = {});

protected:
    void onCreate() override;

private:
    static void open(const LO_Notification &message);
    // Opens the report as it is on this device. `isCurrent`: it is as new as the message.
    static void show(const LO_Notification &message, bool isCurrent);
    static void refresh();
    void setUsable(bool usable);

    Node *CloseBTN = nullptr;
    Node *CheckallBTN = nullptr;
    Node *m_listArea = nullptr;
    UIpageLoopMS *PageLoop = nullptr;
    QStringList m_keys; // keys of the listed messages
};
