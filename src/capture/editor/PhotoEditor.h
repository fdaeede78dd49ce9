#pragma once

#include "capture/editor/LineObject.h"
#include "platform/graphics/PolylineView.h"
#include "platform/input/Button.h"
#include "platform/input/DragHandler.h"
#include "platform/input/Slider.h"
#include "platform/input/Toggle.h"
#include "shell/pages/OpenForms.h"

#include <QImage>

// Lets the user draw on a photo before it is saved. The hand tool selects a stroke to move, resize or delete
// it. The editor is part of the template of the class that takes the photo, and hidden until ShowPhoto().
class PhotoEditor : public Component, public PressHandler, public DragHandler, public OpenForm {
    Q_OBJECT
    Q_PROPERTY(Node *screen MEMBER m_screen)
    Q_PROPERTY(Node *target MEMBER TargetIMG)
    Q_PROPERTY(PolylineView *lines MEMBER m_lines)
    Q_PROPERTY(Node *bound MEMBER m_bound)
    Q_PROPERTY(Button *trash MEMBER m_trash)
    Q_PROPERTY(ToggleGroup *colors MEMBER m_colors)
    Q_PROPERTY(Toggle *pencil MEMBER m_pencil)
    Q_PROPERTY(Slider *resize MEMBER ResizeS)
    Q_PROPERTY(Button *cancel MEMBER CancelBTN)
    Q_PROPERTY(Button *ok MEMBER OKBTN)

public:
    using Receiver = std::function<void(const QImage &photo)>;

    // Hides itself after a cancel. OnSave receives the photo with the strokes, and the owner then closes.
    void ShowPhoto(const QImage &photo, std::function<void()> OnCancel, Receiver OnSave);

protected:
    void onCreate() override;

private:
    bool isFilled() const override { return !Elements.isEmpty(); }
    void addColors();
    void onTool(bool pencil);
    Task Save();

    void onPointerClick(const PointerEvent &event) override;
    void onBeginDrag(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;

    void select(int element); // -1: none
    void show();
    double scale() const; // screen pixels per pixel of the photo
    QPointF onPhoto(QPointF position) const;
    double thickness() const; // thickness of new strokes

    std::shared_ptr<const OpenForm> m_taken; // while a photo is shown
    QImage m_photo;
    std::function<void()> OnCancel;
    Receiver OnSave;
    QList<LineObject> Elements; // the last one is on top
    int m_selected = -1;
    std::optional<int> m_finger; // finger that draws or moves a stroke
    QColor m_SelectColor;
    Node *m_screen = nullptr;
    Node *TargetIMG = nullptr;
    PolylineView *m_lines = nullptr;
    Node *m_bound = nullptr;
    Button *m_trash = nullptr;
    ToggleGroup *m_colors = nullptr;
    Toggle *m_pencil = nullptr;
    Slider *ResizeS = nullptr;
    Button *CancelBTN = nullptr;
    Button *OKBTN = nullptr;
};
