#pragma once

#include <QImage> // first: moc stumbles over a file that begins with <coroutine>

#include "platform/time/Task.h"
#include "ui/viewerkit/UIItemBase.h"

// A row with a picture, given or from the web.
class UIItemImage : public UIItemBase {
    Q_OBJECT
    Q_PROPERTY(Node *picture MEMBER m_picture)

public:
    UIItemImage() : UIItemBase(TypeEnum::Image) {}

    struct Arguments {
        QImage Tex2D = {};
        QString URL = {};                 // in place of the picture; 144 points high
        std::optional<float> Height = {}; // points; else as high as the picture, from 88 to 144
        std::optional<QColor> ImageColor = {};
        std::function<void(const QImage &)> OnClick = {};
        std::optional<QColor> MainColor = {};
        std::function<void(UIItemImage *)> OnClick_Trash = {};
    };
    static UIItemImage *Load_Image(const Arguments &arguments);

    // Shows another picture, from the web. The row can't be tapped until it is there.
    struct Download {
        QString URL = {};
        std::optional<float> Height = {}; // points; else as high as the picture, from 88 to 176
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
