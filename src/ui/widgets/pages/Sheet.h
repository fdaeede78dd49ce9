#pragma once

#include "platform/input/CanvasGroup.h"
#include "platform/time/Event.h"
#include "platform/tree/Node.h"
#include "ui/notifications/UINotification.h"

#include <QEasingCurve>

// Slides a canvas up over a page. The page is hidden while the sheet covers it. Its template is a SheetFrame.
class Sheet : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *body MEMBER m_body)
    Q_PROPERTY(Node *room MEMBER m_room)
    Q_PROPERTY(bool usableWhileRising MEMBER m_usableWhileRising)

public:
    static constexpr double Duration = 0.3;

    static bool IsAnyOpen() { return s_open > 0; } // also while a sheet closes
    static inline Event<> AllGone;

    void rise(CanvasGroup *page, std::function<void()> arrived = {}); // opens the sheet; the page may be null
    void fall(std::function<void()> gone = {}); // closes the sheet and destroys its node

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    void slide(double y, QEasingCurve::Type ease, std::function<void()> done);
    void cover();
    void uncover();

    static inline int s_open = 0;

    const UINotification::WithoutCards m_withoutCards; // another sheet above it removes its CanvasHelper
    Node *m_body = nullptr;                            // fills the canvas and is moved
    Node *m_room = nullptr;                            // fills the safe area above the on-screen keyboard
    bool m_usableWhileRising = false;
    Ref<CanvasGroup> m_page;
    bool m_falling = false;
    Event<> m_gone;
};
