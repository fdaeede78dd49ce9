#pragma once

#include "ui/viewerkit/UIItemBase.h"

#include <QImage>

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

private:
    void show(const QImage &picture);

    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>();
    std::optional<float> m_height;
    Node *m_picture = nullptr;
};
