#pragma once

#include "platform/input/Button.h"
#include "platform/input/DragHandler.h"
#include "platform/time/Task.h"
#include "ui/viewerkit/UICore.h"

#include <QColor>
#include <QImage>

// Shows one picture over the whole screen, to be moved with a finger and zoomed with two. There is one at a
// time. Its units are 800 along the shorter side of the screen.
class ShowPanel : public UICore, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Button *close MEMBER CloseBTN)
    Q_PROPERTY(Node *target MEMBER m_TargetRT)
    Q_PROPERTY(Node *loading MEMBER m_loading)
    Q_PROPERTY(Node *failed MEMBER m_failed)
    Q_PROPERTY(Node *text MEMBER m_text)

public:
    struct Options {
        QString Text = {};
        bool Refresh = false; // take the place of the picture that is shown
        std::optional<QColor> Color = {};
        float minScale = 0.5;
        float maxScale = 5;
    };
    static void Show(const QImage &texture, const Options &options);
    static void ShowFromCacheOrInternet(const QString &url, const Options &options);

    enum class TextFormat { none, view_attachment_detail };
    void SetTextFormat(TextFormat format);
    static ShowPanel *Instance() { return m_Instance.get(); } // null while none is open

protected:
    void onCreate() override;
    void onDestroy() override;
    void onRectChange() override;

private:
    struct Finger {
        int ID;
        QPointF Pos;
    };

    static ShowPanel *open(const Options &options); // null if the shown picture stays
    double unit() const { return std::min(node()->width(), node()->height()) / 800; }
    void take(const QImage &texture);
    void ResetTargetImgSize();

    void onPointerDown(const PointerEvent &event) override;
    void onPointerUp(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void move(QPointF from, QPointF to, double ratio);
    void keepInReach();

    static inline Ref<ShowPanel> m_Instance;

    Button *CloseBTN = nullptr;
    Node *m_TargetRT = nullptr;
    Node *m_loading = nullptr;
    Node *m_failed = nullptr;
    Node *m_text = nullptr;
    float m_minScale = 0.5;
    float m_maxScale = 5;
    bool m_multiTouchBefore = false;
    QList<Finger> m_fingers;
    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>(); // that is being loaded
    TaskHandle CC;                                              // which loads it
    QSize m_PreSize;
};
