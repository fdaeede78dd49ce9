#pragma once

#include "platform/input/Button.h"
#include "platform/input/DragHandler.h"
#include "ui/widgets/UICore.h"

#include <QImage>

// The base of full-screen viewers for a picture. The picture initially fits into a square, and can be moved
// with one finger and zoomed with two. The unit depends on the viewer: each defines the length of the
// screen's shorter side.
class PictureViewer : public UICore, public PressHandler, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Button *close MEMBER CloseBTN)
    Q_PROPERTY(Node *target MEMBER m_TargetRT)
    Q_PROPERTY(Node *loading MEMBER m_loading)
    Q_PROPERTY(Node *text MEMBER m_text)

public:
    enum class TextFormat { none, view_attachment_detail };
    void SetTextFormat(TextFormat format);

protected:
    PictureViewer(double unitsAcross, double side) : m_unitsAcross(unitsAcross), m_side(side) {}

    void onEnable() override;
    void onDisable() override;
    void onRectChange() override;
    void onPointerDown(const PointerEvent &event) override;

    void setCaption(const QString &text);
    void setPicture(const QImage &picture); // null while it is loading
    void setSide(double side);              // sets the side of the square
    void forgetPlace()
    {
        m_PreSize = {};
    } // otherwise the next picture of the same size keeps position and zoom

    Button *CloseBTN = nullptr;
    Node *m_TargetRT = nullptr;
    Node *m_loading = nullptr;
    float m_minScale = 0.5;
    float m_maxScale = 5;

private:
    struct Finger {
        int ID;
        QPointF Pos;
    };

    double shorterSide() const { return std::min(node()->width(), node()->height()); }
    double unit() const { return shorterSide() / m_unitsAcross; }
    void ResetTargetImgSize();

    void onPointerUp(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void move(QPointF from, QPointF to, double ratio);
    void keepInReach();

    Node *m_text = nullptr;
    TextFormat m_format = TextFormat::none;
    double m_unitsAcross;
    double m_side;
    bool m_multiTouchBefore = false;
    QList<Finger> m_fingers;
    QSize m_PreSize;
};
