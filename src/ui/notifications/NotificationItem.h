#pragma once

#include "platform/input/DragHandler.h"
#include "platform/rect/TextAnchor.h"
#include "platform/time/Task.h"
#include "ui/notifications/WelmarUIBase.h"

#include <QColor>

class CanvasGroup;

// A message as a card, which stays until it is answered. Swiped up it goes; swiped to the left it shows its
// OK button. Whoever makes one hangs it into UINotification::Content() and fades it in.
class NotificationItem : public Welmar::UI::UIBase, public DragHandler {
    Q_OBJECT

public:
    enum class DragEnum { none, Horizontal, Vertical };
    enum class FadeEnum { FadeIn, FadeOut };
    static constexpr double AnimTime = 0.1;

    std::function<void()> OnClick_OK;
    std::function<void()> OnClick_Notify;
    std::function<void()> _OnDestroy;

    QString Notify() const;
    void SetNotify(const QString &text);
    void SetNotifyTextAnchor(TextAnchor anchor);
    QColor NotifyColor() const;
    void SetNotifyColor(const QColor &color);

    bool SupportMultiButton() const { return m_OKBTN(); } // it has the OK button
    void SetSupportMultiButton(bool support);
    QString OK() const; // the text of that button
    void SetOK(const QString &text);

    // Seconds until it goes by itself, from now on and again after each touch; negative: it stays.
    float Countdown() const { return m_Countdown; }
    void SetCountdown(float seconds);

    void SetFade(FadeEnum fade);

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
    void slide(double x);             // the message to the left, the OK button after it
    void settleAcross(bool revealed); // the card ignores touches until it rests
    void settleBack();
    void rest();

    Node *m_ContentRT() const;
    Node *m_NotifyBTN() const;
    Node *m_OKBTN() const;
    CanvasGroup *m_CG() const;

    float m_Countdown = -1;
    TaskHandle m_counting;
    double m_pressTime = 0;
    DragEnum m_drag = DragEnum::none;
    QPointF m_step; // the last one of the drag
    double m_stepTime = 0;
    double m_x = 0; // of the message
    bool m_leaving = false;
};
