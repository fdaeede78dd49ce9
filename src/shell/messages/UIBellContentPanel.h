#pragma once

#include "ui/widgets/TessaroUIBase.h"

class CanvasGroup;
class inter_DB_Rsc_Post;
class UIpageLoopMS;
struct LO_Notification;

// The messages, on a sheet over the page. A tap on one leads to its repair report.
class UIBellContentPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Node *checkall MEMBER CheckallBTN)
    Q_PROPERTY(Node *listArea MEMBER m_listArea)

public:
    static inline Ref<UIBellContentPanel> Instance; // the one that is open

    static void Load(CanvasGroup *PreCanvas); // over this canvas, which may be null
    static void FillData();                   // also whenever the messages were fetched
    static bool Fly(const std::shared_ptr<inter_DB_Rsc_Post> &Post); // whether there is such a report
    static void FadeOut(std::function<void()> OnComplete = {});

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    static void open(const LO_Notification &message);
    static void refresh();
    void setUsable(bool usable);

    Node *CloseBTN = nullptr;
    Node *CheckallBTN = nullptr;
    Node *m_listArea = nullptr;
    UIpageLoopMS *PageLoop = nullptr;
    QStringList m_keys; // of the messages that it lists
    int m_listener = 0;
    int m_arrivals = 0;
};
