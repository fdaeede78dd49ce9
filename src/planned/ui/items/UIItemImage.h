#pragma once

#include <QImage> // must be first: moc fails if a file begins with <coroutine>

#include "platform/time/Task.h"
#include "ui/viewerkit/UIItemBase.h"

// A row with a picture, either given or downloaded.
class UIItemImage : public UIItemBase {
    Q_OBJECT
    Q_PROPERTY(Node *picture MEMBER m_picture)

public:
    UIItemImage() : UIItemBase(TypeEnum::Image) {}

    struct Arguments {
        QImage Tex2D = {};
        QString URL = {};                 // used instead of Tex2D; the default height is 144 points then
        std::optional<float> Height = {}; // points; by default the height of the picture, between 88 and 144
        std::optional<QColor> ImageColor = {};
        std::function<void(const QImage &)> OnClick = {};
        std::optional<QColor> MainColor = {};
        std::function<void(UIItemImage *)> OnClick_Trash = {};
    };
    static UIItemImage *Load_Image(const Arguments &arguments);

    // Downloads another picture and shows it. The row ignores taps until then.
    struct Download {
        QString URL = {};
        std::optional<float> Height = {}; // points; by default the height of the picture, between 88 and 176
        std::optional<QColor> ImageColor = {};
        std::function<void(const QImage &)> OnClick = {};
        std::optional<QColor> MainColor = {};
    };
    void Load(const Download &picture);

private:
    void show(const QImage &image, const Download &look, float highest);
    void setHeight(float points);

    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>();
    TaskHandle CLoad;
    Node *m_picture = nullptr;
};
