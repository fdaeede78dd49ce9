#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/buttons/TessaroUIToggle.h"

// The side menu of both home scenes: who works where, and the settings of the whole app. There is one at a
// time; it comes from the left and pushes the page aside.
class UIMenu : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *headTXT0 MEMBER HeadTXT0)
    Q_PROPERTY(Node *headTXT1 MEMBER HeadTXT1)
    Q_PROPERTY(Node *mainPanelRT MEMBER MainPanelRT)
    Q_PROPERTY(Node *contentRT MEMBER ContentRT)
    Q_PROPERTY(QQmlListProperty<Node> moveableRT READ moveable)
    Q_PROPERTY(Button *syncBTN MEMBER m_sync)
    Q_PROPERTY(Button *logoutBTN MEMBER m_logout)
    Q_PROPERTY(Button *closeBTN MEMBER m_close)
    Q_PROPERTY(Button *outsideBTN MEMBER m_outside)

public:
    static constexpr double Duration = 0.2; // of a slide
    static inline Ref<UIMenu> Instance;

    // Of the building's model. Without them the menu doesn't offer it.
    static inline std::function<void()> DownloadBIM;
    static inline std::function<void()> ClearBIM;

    std::function<void()> OnLogout;
    std::function<void()> OnSync;
    std::function<void()> OnLeave;                  // another module is current now
    std::function<void(int community)> OnCommunity; // another one is wanted
    std::function<void()> OnClosed;                 // after every closing

    void INIT();
    void OnClick_MenuBTN(); // opens it
    void OnClick_CloseBTN();
    void OnClick_CloseBTN(std::function<void()> OnClosed);
    void OnClick_SyncBTN();
    void OnClick_LogoutBTN();
    void AddChild(const UIBase *Child, int Index = -1); // at the end, unless told

protected:
    void onCreate() override;

private:
    QQmlListProperty<Node> moveable() { return {this, &MoveableRT}; }
    void slide(double x, std::function<void()> done);

    void beginSection(const QString &title);
    void addOption(const QString &text, bool isOn, std::function<void()> OnSelected);
    void addWay(const QString &text, bool isOn, const std::function<void()> &OnSelected); // out of all pages
    void showOptions();
    void addLanguages();
    void addModules();
    void addCommunities();
    void addTextSizes();
    void addQualities();
    void addModel();

    Node *HeadTXT0 = nullptr;
    Node *HeadTXT1 = nullptr;
    Node *MainPanelRT = nullptr;
    Node *ContentRT = nullptr;
    QList<Node *> MoveableRT; // slide along
    Button *m_sync = nullptr;
    Button *m_logout = nullptr;
    Button *m_close = nullptr;
    Button *m_outside = nullptr;
    TessaroUI::UIToggleGroup *m_section = nullptr; // that is being built
};
