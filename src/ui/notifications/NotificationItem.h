#pragma once

#include "platform/input/DragHandler.h"
#include "platform/rect/TextAnchor.h"
#include "platform/time/Task.h"
#include "ui/notifications/WelmarUIBase.h"

#include <QColor>

class CanvasGroup;

// A message card that stays until the user responds. Swiping left shows its OK button, if it has one.
// UINotification::Keep() creates the cards of the app. By default, only a tap closes them.
class NotificationItem : public Welmar::UI::UIBase, public DragHandler {
    Q_OBJECT

public:
    enum class DragEnum { none, Horizontal, Vertical };
    enum class FadeEnum { FadeIn, FadeOut };
    enum class SwipeEnum { None, Up, Any };
    static constexpr double AnimTime = 0.1;

    SwipeEnum ClosingSwipe = SwipeEnum::Up; // UINotification::Keep() sets None
    std::function<bool()> MayAppear;        // asked after each frame; by default it appears on all pages

    std::function<void()> OnClick_OK;
    std::function<void()> OnClick_Notify;
    std::function<void()> OnClosed; // the user has closed it
    std::function<void()> _OnDestroy;

    QString Notify() const;
    void SetNotify(const QString &text);
    void SetNotifyTextAnchor(TextAnchor anchor);
    QColor NotifyColor() const;
    void SetNotifyColor(const QColor &color);

    bool SupportMultiButton() const { return m_OKBTN(); } // true if it has an OK button
    void SetSupportMultiButton(bool support);
    QString OK() const; // the text of that button
    void SetOK(const QString &text);

    // Seconds until it closes automatically, restarted by each touch. Negative: it stays open.
    float Countdown() const { return m_Countdown; }
    void SetCountdown(float seconds);

    void SetFade(FadeEnum fade);
    bool IsLeaving() const { return m_leaving; }

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    void onBeginDrag(const PointerEvent &) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &) override;

    static Task leaveLater(Ref<NotificationItem> card, double delay);
    void count(bool on);
    void listen(Node *button, const std::function<void()> &action);
    void slide(double x);             // moves the message to the left, followed by the OK button
    void settleAcross(bool revealed); // animated; touches are ignored meanwhile
    void settleBack();
    void leaveOrStay(double moved, double size, int speed,
                     QPointF axis); // after it was dragged along an axis
    void close();
    void rest();

    Node *m_ContentRT() const;
    Node *m_NotifyBTN() const;
    Node *m_OKBTN() const;
    CanvasGroup *m_CG() const;

    float m_Countdown = -1;
    TaskHandle m_counting;
    double m_pressTime = 0;
    DragEnum m_drag = DragEnum::none;
    QPointF m_step; // last movement of the drag
    double m_stepTime = 0;
    double m_x = 0;       // horizontal offset of the message
    QPointF m_exit{0, 1}; // where it leaves, in sizes of the card
    bool m_leaving = false;
};
