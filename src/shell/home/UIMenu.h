#pragma once

#include "platform/input/Button.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/buttons/TessaroUIToggle.h"

// The side menu of both home scenes, with the user, module, community and the app's settings. It slides in
// from the left and moves the page aside.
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
    static constexpr double Duration = 0.2; // seconds of the animation
    static inline Ref<UIMenu> Instance;

    // Actions for the building's model; hidden if they aren't set.
    static inline std::function<void()> DownloadBIM;
    static inline std::function<void()> ClearBIM;

    std::function<void()> OnLogout;
    std::function<void()> OnSync;
    std::function<void()> OnLeave;                  // called after the module has changed
    std::function<void(int community)> OnCommunity; // called when the user selects a community
    std::function<void()> OnClosed;                 // called once when the menu has closed

    void INIT();
    void OnClick_MenuBTN(); // opens the menu
    void OnClick_CloseBTN();
    // Closes the menu, and then opens a page or reloads the scene.
    void OnClick_CloseBTN(std::function<void()> OnClosed);
    void OnClick_SyncBTN();
    void OnClick_LogoutBTN();
    void AddChild(const UIBase *Child, int Index = -1); // by default at the end

protected:
    void onCreate() override;

private:
    QQmlListProperty<Node> moveable() { return {this, &MoveableRT}; }
    void slide(double x, std::function<void()> done);

    void beginSection(const QString &title);
    void addOption(const QString &text, bool isOn, std::function<void()> OnSelected);
    // Adds an option that closes all pages. It asks first if a form has unsaved input.
    void addWay(const QString &text, bool isOn, const std::function<void()> &OnSelected);
    void addButton(const QString &text, const std::function<void()> &OnClick);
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
    QList<Node *> MoveableRT; // nodes that move with the menu
    Button *m_sync = nullptr;
    Button *m_logout = nullptr;
    Button *m_close = nullptr;
    Button *m_outside = nullptr;
    std::optional<UINotification::WithoutCards> m_withoutCards; // while the menu is open
    TessaroUI::UIToggleGroup *m_section = nullptr;              // the section to which addOption() adds
    QList<QList<int>> m_offered;                                // the communities of each module
};
