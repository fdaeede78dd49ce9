#pragma once

#include "platform/time/Event.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QImage>

// A thumbnail of a photo from the web. A tap opens the photo.
class UIThumb : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *placeholder MEMBER m_placeholder)

public:
    static UIThumb *Load(const QString &URLThumb, const QString &URLFullSize);
    static QString Cache(); // the folder where the photos of repair reports are kept

    static inline Event<QString> OnOpen; // the address of the photo to show in full size

protected:
    void onStart() override;

private:
    void show(bool success);

    QString URLThumb;
    QString URLFullSize;
    Node *m_placeholder = nullptr;
    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>();
};
