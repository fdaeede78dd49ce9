#pragma once

#include "platform/input/CanvasGroup.h"
#include "platform/time/Event.h"
#include "platform/tree/Node.h"

#include <QEasingCurve>

// Lets a canvas rise over a page from below. Once it has arrived, the page is hidden; as soon as it goes, the
// page is back. Its template is a SheetFrame.
class Sheet : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *body MEMBER m_body)
    Q_PROPERTY(Node *room MEMBER m_room)
    Q_PROPERTY(bool usableWhileRising MEMBER m_usableWhileRising)

public:
    static constexpr double Duration = 0.3;

    static bool IsAnyOpen() { return s_open > 0; } // also while it falls
    static inline Event<> AllGone;

    void rise(CanvasGroup *page, std::function<void()> arrived = {}); // the page may be null
    void fall(std::function<void()> gone = {});                       // then ends its node

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    void slide(double y, QEasingCurve::Type ease, std::function<void()> done);
    void cover();
    void uncover();

    static inline int s_open = 0;

    Node *m_body = nullptr; // spans the canvas; it is what moves
    Node *m_room = nullptr; // spans the safe area and stays above the native keyboard
    bool m_usableWhileRising = false;
    Ref<CanvasGroup> m_page;
    bool m_falling = false;
    Event<> m_gone;
    int m_keyboard = 0; // its listener
};
